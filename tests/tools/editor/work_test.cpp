#include "tests/tools/editor/maker.h"

namespace velmora
{
namespace
{
TEST(LevelMaker, Looks)
{
    Maker::EditorWindow();
    Maker maker;
    maker.EnterEditor();
    maker.Wait(0.3);
    maker.KeepEditorPicture("editor_1");
}
}
}
