namespace Torvane;

/// <summary>What somebody says instead once a quest is done, a chief is dead, or the listener has the thing it is about.</summary>
public partial struct LaterDescription
{
    public Quest? after;
    public MonsterCharacter? slain;
    public BaseItem? has;
    public string? description;

    /// <summary>The last one that is true of whoever listens.</summary>
    public static string? Find(LaterDescription[] descriptions, IPlayerCharacterData? listener)
    {
        for (var i = descriptions.Length - 1; i >= 0 && listener is not null; i--)
        {
            if (descriptions[i].IsTrueOf(listener))
                return SpokenText.Get(null, descriptions[i].description);
        }
        return null;
    }

    public readonly bool IsTrueOf(IPlayerCharacterData? listener) =>
        SlainChiefs.Has(listener, slain) || listener is not null && (after?.IsDoneBy(listener) == true || has is not null && listener.Owns(has.DataId));
}
