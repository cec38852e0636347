/*
 * Resolves the ids stored on a character to the game's definitions: its class, its entity template
 * and the experience its level asks for. It also builds a display-only model from the template and
 * converts attribute and skill lists to dictionaries by id and back. Lookups go through the tables
 * of GameInstance, so those must be filled first; an id that isn't found is logged and gives null.
 */
namespace Torvane;

public static partial class CharacterDataExtensions
{
    public static BaseCharacter? GetDatabase(this ICharacterData data)
    {
        // Id 0 counts as having no class, so it returns null without a warning.
        if (data.DataId == 0)
            return null;
        // Player classes are searched first and win if both tables hold the same id.
        if (GameInstance.PlayerCharacters.TryGetValue(data.DataId, out var player))
            return player;
        if (GameInstance.MonsterCharacters.TryGetValue(data.DataId, out var monster))
            return monster;
        Log.Warning($"[GetDatabase] Cannot find character database with id: {data.DataId}");
        return null;
    }

    public static BaseCharacterEntity? GetEntityTemplate(this ICharacterData data)
    {
        if (GameInstance.CharacterEntities.TryGetValue(data.EntityId, out var template))
            return template;
        Log.Warning($"[GetEntityTemplate] Cannot find character entity with id: {data.EntityId}");
        return null;
    }

    /// <summary>A copy that only shows the character: nothing of it is networked.</summary>
    public static BaseCharacterModel? InstantiateModel(this ICharacterData data, Transform parent)
    {
        if (!GameInstance.CharacterEntities.TryGetValue(data.EntityId, out var template))
        {
            Log.Warning($"[InstantiateModel] Cannot find character entity with id: {data.EntityId}");
            return null;
        }
        // The copy stays inactive until its network behaviours are off and its extra objects
        // hidden, so none of them starts up as part of a live character.
        var copy = template.GameObject.Copy(parent.GameObject, active: false);
        // Inactive children must be included, since the whole copy is inactive at this point.
        foreach (var behaviour in copy.GetAllInChildren<Engine.Net.NetworkBehaviour>(includeInactive: true))
            behaviour.IsEnabled = false;
        var entity = copy.Get<BaseCharacterEntity>()!;
        foreach (var item in entity.OwnerObjects.Concat(entity.NonOwnerObjects))
            item.SetActive(false);
        copy.SetLayerInChildren(GameInstance.Singleton.playerLayer);
        copy.SetActive(true);
        // Puts the model at its parent's origin without rotation, but keeps the template's scale.
        copy.Transform.SetLocalPose(Vector3.Zero, Quaternion.Identity, copy.Transform.LocalScale);
        return entity.CharacterModel;
    }

    /// <summary>0 when there is no next level.</summary>
    public static int GetNextLevelExp(this ICharacterData data)
    {
        var tree = GameInstance.Singleton.ExpTree;
        // Levels count from 1 and the array from 0: level 1 reads tree[0], and a level above
        // tree.Length gives 0.
        return data.Level > 0 && data.Level <= tree.Length ? tree[data.Level - 1] : 0;
    }

    public static Dictionary<int, int> ToAttributeAmountDictionary(this IEnumerable<CharacterAttribute> list)
    {
        var result = new Dictionary<int, int>();
        // With duplicate ids the last entry wins; amounts are not summed here.
        foreach (var entry in list)
            result[entry.dataId] = entry.amount;
        return result;
    }

    public static List<CharacterAttribute> ToCharacterAttributes(this Dictionary<int, int> dict) =>
        [.. dict.Select(entry => CharacterAttribute.Create(entry.Key, entry.Value))];

    public static Dictionary<int, int> ToSkillLevelDictionary(this IEnumerable<CharacterSkill> list)
    {
        var result = new Dictionary<int, int>();
        foreach (var entry in list)
            result[entry.dataId] = entry.level;
        return result;
    }

    public static List<CharacterSkill> ToCharacterSkills(this Dictionary<int, int> dict) =>
        [.. dict.Select(entry => CharacterSkill.Create(entry.Key, entry.Value))];
}
