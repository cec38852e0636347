using Torvane;

namespace Brevant;

/// <summary>The slot whose thing a popup shows. The thing may be used up, or somebody tidies the bag.</summary>
internal readonly struct ShownThing(UICharacterItem place)
{
    private readonly UICharacterItem? place = place;
    private readonly string id = place.CharacterItem.id;

    public bool IsAt(UICharacterItem entry) => place == entry;

    public bool IsGone => place is not null && (!place.Exists() || place.CharacterItem.id != id);
}
