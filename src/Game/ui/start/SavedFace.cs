using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>In a row of the start menu: the face of its character, as soon as there is a picture.</summary>
public sealed class SavedFace : Component
{
    [Authored] private UICharacter character = null!;
    [Authored] private Image image = null!;

    protected override void OnFrame()
    {
        if (character.Data is IPlayerCharacterData data)
            image.Sprite = PlayerFaces.Find(data);
    }
}
