using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>In a row of the start menu: the face of its character. Until there is a picture, that of nobody.</summary>
public sealed class SavedFace : Component
{
    [Authored] private UICharacter character = null!;
    [Authored] private Image image = null!;

    protected override void OnDisabled()
    {
        if (character.Data is IPlayerCharacterData data)
            PlayerFaces.Forget(data);
    }

    protected override void OnFrame()
    {
        if (character.Data is IPlayerCharacterData data)
            image.Sprite = PlayerFaces.Find(data) ?? GameInstance.PlayerIcons.Values.FirstOrDefault()?.Icon;
    }
}
