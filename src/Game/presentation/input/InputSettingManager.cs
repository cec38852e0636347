/*
 * Keeps, for each button name, the list of key codes the player has chosen, and hands them as
 * bindings to the input action of that name. Setup and ResetSettings both run Build over the
 * authored rows; they differ only in the function that finds the code of a slot, which either
 * loads the stored one or overwrites it with the default. SetKeySetting later changes a single
 * slot in memory, in the preferences and in the action together.
 */
using Engine.Devices;
using Engine.Storage;

namespace Torvane;

/// <summary>The player's key bindings. One for the whole run.</summary>
public partial class InputSettingManager : Component
{
    public InputSetting[] settings = [];
    public string settingsSaveKeyPrefix = "SETTING_KEY_BIND";
    public InputActionAsset? inputActionAsset;

    public static InputSettingManager? Singleton { get => field.Exists() ? field : null; private set; }

    /// <summary>The keys of each button name, in order.</summary>
    public Dictionary<string, List<int>> Settings { get; } = new(StringComparer.Ordinal);

    protected override void OnCreated()
    {
        // A second one, as when its scene is loaded again, gives way before it can replace the
        // first or build anything.
        if (Singleton.Exists())
        {
            GameObject.Destroy();
            return;
        }
        Singleton = this;
        GameObject.KeepAcrossScenes();
        Setup();
    }

    public void Setup() => Build(LoadKeyBinding);

    public void ResetSettings() => Build(SaveKeyBinding);

    public string GetSaveKey(string keyName, int index) => $"{settingsSaveKeyPrefix}_{keyName}_{index}";

    public int LoadKeyBinding(string keyName, int index, int defaultKey) => Preferences.GetInt(GetSaveKey(keyName, index), defaultKey);

    public int SaveKeyBinding(string keyName, int index, int key)
    {
        Preferences.SetInt(GetSaveKey(keyName, index), key);
        return key;
    }

    public void SetKeySetting(string keyName, int index, int key)
    {
        // The cast turns a negative index into a huge number, so one comparison refuses both ends:
        // -1 becomes 4294967295.
        if (!Settings.TryGetValue(keyName, out var keys) || (uint)index >= keys.Count)
            return;
        keys[index] = SaveKeyBinding(keyName, index, key);
        GiveToAction(keyName, keys);
    }

    public int GetKeySetting(string keyName, int index) =>
        Settings.TryGetValue(keyName, out var keys) && (uint)index < keys.Count ? keys[index] : 0;

    private void Build(Func<string, int, int, int> find)
    {
        if (settings.Length == 0)
            return;
        Settings.Clear();
        foreach (var row in settings)
        {
            if (!Settings.TryGetValue(row.keyName, out var keys))
                Settings[row.keyName] = keys = [];
            // The count before adding is the slot: the first key of "Jump" is stored under
            // SETTING_KEY_BIND_Jump_0, the second under _1. The order of the rows is therefore
            // part of what is saved.
            if (!keys.Contains(row.keyCode))
                keys.Add(find(row.keyName, keys.Count, row.keyCode));
        }
        foreach (var (keyName, keys) in Settings)
            GiveToAction(keyName, keys);
    }

    // On a desktop only actions are asked for named buttons, so the player's keys have to reach them.
    private void GiveToAction(string keyName, List<int> keys) =>
        inputActionAsset?.FindOrAdd(keyName).Choose(keys.Select(KeyConvertUtils.ToBinding).OfType<InputBinding>());
}
