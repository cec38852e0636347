/*
 * Chooses which kind of platform a test in the editor imitates.
 */
namespace Torvane;

public enum TestInEditorMode
{
    Standalone = 0,
    Mobile = 1,
    MobileWithKeyInputs = 2,
    Console = 3,
}
