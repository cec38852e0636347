/*
 * Shows a picture for the class of the character being played. OnCreated turns the entries into a
 * dictionary, and each frame looks the class up again, so another character shows without any
 * event.
 */
using Engine.Pictures;
using Engine.Widgets;

namespace Torvane;

public partial class ImageBasedOnPlayingCharacterClass : Component
{
    public Image? image;
    public Sprite? defaultSprite;
    public CharacterClassAndSprite[] variesSprites = [];

    private readonly Dictionary<PlayerCharacter, Sprite?> variesSpritesDict = [];

    protected override void OnCreated()
    {
        image ??= Get<Image>();
        foreach (var entry in variesSprites)
        {
            // Here the last of two entries for the same class wins.
            if (entry.characterClass is not null)
                variesSpritesDict[entry.characterClass] = entry.sprite;
        }
    }

    protected override void OnFrame()
    {
        if (image is null || GameInstance.PlayingCharacter is not { } player)
            return;
        // The default stands in for a class without an entry, an entry without a sprite, and a
        // character whose data isn't a PlayerCharacter.
        image.Sprite = player.GetDatabase() is PlayerCharacter playerClass && variesSpritesDict.GetValueOrDefault(playerClass) is { } own
            ? own
            : defaultSprite;
    }

    public partial class CharacterClassAndSprite
    {
        public PlayerCharacter? characterClass;
        public Sprite? sprite;
    }
}
