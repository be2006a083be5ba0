/*
 * Pins the grades that Judge gives near its limits: 7 instead of 8 turns Ultra into High, and a
 * large first number doesn't outweigh a small second.
 */
#include "level/quality/quality_manager.h"

#include <gtest/gtest.h>

namespace velmora
{
namespace
{
TEST(QualityOfPictures, IsWhatTheMachineIsUpTo)
{
    EXPECT_EQ(QualityManager::Judge(4096, 1024, 8, 45), Quality::Ultra);
    EXPECT_EQ(QualityManager::Judge(4096, 1024, 7, 45), Quality::High);
    EXPECT_EQ(QualityManager::Judge(3000, 1024, 8, 40), Quality::High);
    EXPECT_EQ(QualityManager::Judge(16000, 512, 16, 45), Quality::Medium);
    EXPECT_EQ(QualityManager::Judge(16000, 8000, 2, 45), Quality::Low);
}
}
}
