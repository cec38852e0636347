/*
 * Loads data by label and registers it with GameInstance. Load starts an operation, hooks up one
 * of the callbacks named after the kind of data, and waits for the result. The callbacks pass
 * through Add, which registers what was found or logs a failure.
 */
using System.Runtime.CompilerServices;

namespace Torvane;

// What becomes of the data under each label.
public partial class GameDatabase
{
    // A game that lacks a whole kind of data must not begin.
    private static async Task Load<T>(string label, Action<Operation<List<T>>> completed) where T : class
    {
        // The callback does the registering; the await only decides whether loading may go on. An
        // empty label is thus both logged by Add and thrown from here, which stops whoever awaits
        // it.
        var loading = Assets.LoadAllAsync<T>(label);
        loading.Completed += completed;
        if (await loading is not { Count: > 0 })
            throw new InvalidDataException($"the game's data has no {typeof(T).Name} under the label '{label}'");
    }

    private static void LoadAttributes_Completed(Operation<List<Attribute>> load) => Add(load, GameInstance.AddAttributes);

    private static void LoadSkills_Completed(Operation<List<BaseSkill>> load) => Add(load, GameInstance.AddSkills);

    private static void LoadCurrencies_Completed(Operation<List<Currency>> load) => Add(load, GameInstance.AddCurrencies);

    private static void LoadMapInfo_Completed(Operation<List<BaseMapInfo>> load) => Add(load, GameInstance.AddMapInfos);

    private static void LoadAmmoType_Completed(Operation<List<AmmoType>> load) => Add(load, GameInstance.AddAmmoTypes);

    private static void LoadWeaponType_Completed(Operation<List<WeaponType>> load) => Add(load, GameInstance.AddWeaponTypes);

    private static void LoadArmorType_Completed(Operation<List<ArmorType>> load) => Add(load, GameInstance.AddArmorTypes);

    private static void LoadItems_Completed(Operation<List<BaseItem>> load) => Add(load, GameInstance.AddItems);

    private static void LoadPlayerCharacters_Completed(Operation<List<PlayerCharacter>> load) => Add(load, GameInstance.AddCharacters);

    /// <summary>
    /// Templates are loaded as GameObjects and their entity is taken from each. One without an
    /// entity is logged and skipped, so the rest still get registered.
    /// </summary>
    private static void LoadPlayerEntities_Completed(Operation<List<GameObject>> load) => Add(load, templates =>
    {
        var entities = new List<BaseCharacterEntity>();
        foreach (var template in templates)
        {
            if (template.TryGet<BaseCharacterEntity>(out var entity))
                entities.Add(entity);
            else
                Log.Error($"LoadPlayerEntities_Completed: character entity {template.Name} not found");
        }
        GameInstance.AddCharacterEntities(entities);
        // Add has ruled out an empty load, so this means that templates were found but none had an
        // entity.
        if (entities.Count == 0)
            Log.Error("LoadPlayerEntities_Completed FAILED: not found any character entity.");
    });

    /// <summary>
    /// The compiler fills in 'name' with the calling method, so the log reads, say,
    /// 'LoadSkills_Completed FAILED.'; renaming a callback changes its message.
    /// </summary>
    private static void Add<T>(Operation<List<T>> load, Action<IEnumerable<T>> register, [CallerMemberName] string name = "")
    {
        if (load.Result is { Count: > 0 } found)
            register(found);
        else
            Log.Error($"{name} FAILED.");
    }
}
