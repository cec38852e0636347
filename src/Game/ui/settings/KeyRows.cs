using Torvane;

namespace Brevant;

/// <summary>Everything that has a key of its own.</summary>
public sealed class KeyRows : Component
{
    [Authored] private KeyRow row = null!;

    // Other controllers read these.
    private static readonly string[] withoutUse = ["Walk", "Crouch", "Crawl", "SwitchViewMode"];

    private readonly List<KeyRow> rows = [];

    /// <summary>As on the first day.</summary>
    public void Reset()
    {
        InputSettingManager.Singleton?.ResetSettings();
        rows.ForEach(made => made.Write());
    }

    protected override void OnStarted()
    {
        foreach (var name in InputSettingManager.Singleton?.Settings.Keys.ToArray() ?? [])
        {
            if (!IsOfUse(name))
                continue;
            var made = row.Copy(GameObject);
            made.GameObject.SetActive(true);
            made.Show(name);
            made.Transform.SiblingIndex = rows.Count; // those that nobody can change come last
            rows.Add(made);
        }
    }

    internal static bool IsOfUse(string name) => !withoutUse.Contains(name) && (name != "Reload" || CanAnythingBeLoaded());

    private static bool CanAnythingBeLoaded() => GameInstance.Items.Values.Any(item => item is WeaponItem { ammoCapacity: > 0 });
}
