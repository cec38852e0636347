namespace Torvane;

/// <summary>What somebody says instead once a quest is done, or a chief is dead.</summary>
public partial struct LaterDescription
{
    public Quest? after;
    public MonsterCharacter? slain;
    public string? description;

    /// <summary>The last one that is true of whoever listens.</summary>
    public static string? Find(LaterDescription[] descriptions, IPlayerCharacterData? listener)
    {
        for (var i = descriptions.Length - 1; i >= 0 && listener is not null; i--)
        {
            if (SlainChiefs.Has(listener, descriptions[i].slain) || descriptions[i].after?.IsDoneBy(listener) == true)
                return SpokenText.Get(null, descriptions[i].description);
        }
        return null;
    }
}
