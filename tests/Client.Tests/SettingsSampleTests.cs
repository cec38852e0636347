/*
 * Changes three controls of the settings page, closes and reopens it, and then lets it forget. The
 * data folder and the main loop are static, so the constructor points the folder at a temporary
 * one and Dispose puts the old one back. Tests of one collection do not run side by side, which
 * keeps others in it from meeting the changed folder.
 */
using Engine;
using Engine.Storage;
using Engine.Widgets;

namespace Client.Tests;

/// <summary>The settings page of the gallery: what was chosen is there again when the page opens anew.</summary>
[Collection("gallery")]
public class SettingsSampleTests : IDisposable
{
    /// <summary>
    /// A field initialiser runs before the constructor's body, so this still holds the folder from
    /// before the change.
    /// </summary>
    private readonly string before = AppFolders.Data;

    public SettingsSampleTests()
    {
        AppFolders.Data = Directory.CreateTempSubdirectory().FullName;
        MainLoop.Reset();
    }

    public void Dispose()
    {
        // Must come before the next line: once the old folder is back, this would delete that one.
        Directory.Delete(AppFolders.Data, recursive: true);
        AppFolders.Data = before;
        SynchronizationContext.SetSynchronizationContext(null);
        GC.SuppressFinalize(this);
    }

    [Fact]
    public void Every_control_remembers_until_the_page_forgets()
    {
        var page = Open();
        Find<Slider>(page, "MusicVolume").Value = 0.25f;
        Find<Toggle>(page, "Hints").IsOn = false;
        Find<Dropdown>(page, "Language").Value = 2;
        Scenes.Close(Scenes.Active);
        MainLoop.Step(0.02);
        page = Open();
        Assert.Equal((0.25f, false, 2), Values(page));
        page.Forget();
        MainLoop.Step(0.02);
        // The page is looked up again after Forget, and exactly one may exist.
        Assert.Equal((0.7f, true, 0), Values(Assert.Single(Scenes.FindAll<SettingsPage>())));
    }

    private static (float, bool, int) Values(SettingsPage page) =>
        (Find<Slider>(page, "MusicVolume").Value, Find<Toggle>(page, "Hints").IsOn, Find<Dropdown>(page, "Language").Value);

    private static SettingsPage Open()
    {
        Scenes.Open("Settings");
        MainLoop.Step(0.02);
        return Scenes.FindFirst<SettingsPage>()!;
    }

    /// <summary>
    /// Single makes a missing or doubled name fail here.
    /// </summary>
    private static T Find<T>(SettingsPage page, string name) where T : Component =>
        page.GameObject.GetAllInChildren<T>(includeInactive: true).Single(widget => widget.Name == name);
}
