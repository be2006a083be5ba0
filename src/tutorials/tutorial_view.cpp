/*
 * Runs the base set-up first and then switches the sheet off, so it stays unseen until ShowAsync
 * turns it on.
 */
#include "tutorials/tutorial_view.h"

namespace velmora
{
namespace
{
const RegisterComponent<TutorialView> TutorialViewRegistered;
}

void TutorialView::Awake()
{
    BaseTutorialView::Awake();
    Object().SetActive(false);
}
}
