using Torvane;

namespace Brevant;

/// <summary>The slot whose thing a popup shows. The thing may be used up, or somebody tidies the bag.</summary>
internal readonly struct ShownThing(UICharacterItem place)
{
    private readonly UICharacterItem? place = place;
    private readonly string id = place.CharacterItem.id;
    private readonly int work = Measure(place.CharacterItem);

    public bool IsAt(UICharacterItem entry) => place == entry;

    /// <summary>The same slot, if its thing has been refined or has other gems since.</summary>
    public UICharacterItem? Changed => place.Exists() && Measure(place.CharacterItem) != work ? place : null;

    public bool IsGone => place is not null && (!place.Exists() || place.CharacterItem.id != id);

    private static int Measure(CharacterItem item)
    {
        var work = item.level;
        foreach (var gem in item.Sockets)
            work = work * 31 + gem;
        return work;
    }
}
