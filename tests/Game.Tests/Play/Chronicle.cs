/*
 * Counts the deaths and blows of players by character name and puts them, with the present state
 * of the scenes, into words. The constructor listens for spawned objects, and Follow hangs
 * counting handlers on each player among them, so a Chronicle has to exist before those players
 * spawn. Tell searches the scenes anew at each call and only adds the deaths counted so far.
 */
namespace Play;

/// <summary>
/// What one process knows of the characters that it sees: how each is, and for players what they have done before its eyes.
/// </summary>
public sealed class Chronicle
{
    private readonly Dictionary<string, int> deaths = [];
    private readonly Dictionary<string, int> blows = [];

    public Chronicle(BaseGameNetworkManager manager) =>
        manager.Assets.ObjectSpawned += identity =>
        {
            if (identity.Get<BasePlayerCharacterEntity>() is { } player)
                Follow(player);
        };

    public int BlowsOf(string name) => blows.GetValueOrDefault(name);

    /// <summary>Every character by its name, monsters also by their number.</summary>
    public Dictionary<string, string> Tell()
    {
        var states = new Dictionary<string, string>();
        foreach (var player in Scenes.FindAll<BasePlayerCharacterEntity>())
            states[player.CharacterName] =
                $"{Describe(player)}, VIP {player.VipLevel}, {deaths.GetValueOrDefault(player.CharacterName)} deaths, wears {Equipment(player)}";
        foreach (var monster in Scenes.FindAll<BaseMonsterCharacterEntity>())
            states[$"{monster.Name}-{monster.ObjectId}"] = Describe(monster);
        return states;
    }

    private static string Describe(BaseCharacterEntity character) => $"level {character.Level}, {character.CurrentHp} of {character.MaxHp} hp";

    private static string Equipment(BasePlayerCharacterEntity player)
    {
        // The second Prepend comes out in front, so the list reads right hand, left hand, then the
        // rest.
        var worn = player.EquipItems.Prepend(player.EquipWeapons.leftHand).Prepend(player.EquipWeapons.rightHand);
        return string.Join(" and ", worn.Select(item => item.GetItem()?.Id ?? "nothing"));
    }

    private void Follow(BasePlayerCharacterEntity player)
    {
        player.onDead.Add(() => Count(deaths));
        player.onAttackRoutine += (_, _, _, _, _, _, _) => Count(blows);
        player.onUseSkillRoutine += (_, _, _, _, _, _, _, _, _) => Count(blows);

        // The name is looked up when the event fires, and a player spawned again under it adds to
        // the same count.
        void Count(Dictionary<string, int> counts) => counts[player.CharacterName] = counts.GetValueOrDefault(player.CharacterName) + 1;
    }
}
