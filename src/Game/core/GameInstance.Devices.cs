namespace Torvane;

// Phones and consoles may have a home scene and a screen of play of their own. The ordinary ones serve where they don't.
public partial class GameInstance
{
    public string homeScene = "";
    public string homeMobileScene = "";
    public string homeConsoleScene = "";

    /// <summary>For authors: shows on a desk what another device would show.</summary>
    public TestInEditorMode testInEditorMode = TestInEditorMode.Standalone;

    public bool IsMobileTestInEditor => testInEditorMode is TestInEditorMode.Mobile or TestInEditorMode.MobileWithKeyInputs;

    public bool IsConsoleTestInEditor => testInEditorMode == TestInEditorMode.Console;

    public string HomeSceneName => ForDevice(homeScene, homeMobileScene, homeConsoleScene, scene => scene.Length > 0);

    private T ForDevice<T>(T ordinary, T mobile, T console, Predicate<T> isSet) =>
        (InputManager.IsPhone || IsMobileTestInEditor) && isSet(mobile) ? mobile
        : IsConsoleTestInEditor && isSet(console) ? console
        : ordinary;
}
