/*
 * Exercises Preferences in memory, on disk and across a simulated restart. Set and Delete change
 * values in memory, Save writes them out, and Restart makes the next read come from the file
 * again.
 */
using Engine.Storage;

public class PreferencesTests : EngineTest
{
    /// <summary>
    /// Hides System.IO.File inside this class, so the tests write that name in full.
    /// </summary>
    private static string File => Path.Combine(AppFolders.Data, "preferences.json");

    [Fact]
    public void They_survive_a_restart()
    {
        Preferences.SetInt("LANGUAGE", 3);
        Preferences.SetFloat("VolumeBGM", 0.3f);
        Preferences.SetFloat("VolumeSFX", 1);
        Preferences.SetString("day", "2026-12-24T10:00:00");
        Preferences.SetString("gone", "x");
        Preferences.Delete("gone");
        Assert.False(System.IO.File.Exists(File));
        Preferences.Save();
        Restart();
        Assert.Equal(3, Preferences.GetInt("LANGUAGE"));
        Assert.Equal(0.3f, Preferences.GetFloat("VolumeBGM"));
        Assert.Equal(1, Preferences.GetFloat("VolumeSFX"));
        Assert.Equal("2026-12-24T10:00:00", Preferences.GetString("day"));
        Assert.False(Preferences.Has("gone"));
        Assert.Equal(7, Preferences.GetInt("gone", 7));
    }

    [Fact]
    public void A_damaged_file_is_kept_and_counts_as_empty()
    {
        Directory.CreateDirectory(AppFolders.Data);
        System.IO.File.WriteAllText(File, "{ \"LANGUAGE\": ");
        Assert.Equal(1, Preferences.GetInt("LANGUAGE", 1));
        Preferences.SetInt("LANGUAGE", 2);
        Preferences.Save();
        // The damaged text is set aside under a new ending when Save writes the good file.
        Assert.Equal("{ \"LANGUAGE\": ", System.IO.File.ReadAllText(File + ".unreadable1"));
    }

    [Fact]
    public void Two_windows_keep_what_the_other_has_changed()
    {
        Preferences.SetInt("volume", 1);
        Preferences.SetInt("lessons", 1);
        Preferences.SetInt("gone", 1);
        Preferences.Save();
        // Plays the second window, which changed lessons and added new while this one still holds
        // lessons as 1.
        System.IO.File.WriteAllText(File, """{ "volume": 1, "lessons": 5, "gone": 1, "new": "x" }""");
        Preferences.SetInt("volume", 2);
        Preferences.Delete("gone");
        // Save merges: volume 2 and the deletion come from here, lessons 5 and new from the file.
        Preferences.Save();
        Restart();
        Assert.Equal((2, 5, false, "x"), (Preferences.GetInt("volume"), Preferences.GetInt("lessons"), Preferences.Has("gone"), Preferences.GetString("new")));
    }

    private static void Restart()
    {
        var folder = AppFolders.Data;
        AppFolders.Data = Path.Combine(folder, "other");
        // A read under another folder makes Preferences let go of the values held for the first
        // one.
        Preferences.Has("");
        AppFolders.Data = folder;
    }
}
