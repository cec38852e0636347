using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Shows a character in the world as it will enter the game: its body, its clothes, its weapon.</summary>
public sealed class CharacterStand : Component, IDrag
{
    private const float DegreesPerUnit = 0.6f;

    /// <summary>Where it stands. The component itself is on the widget that turns it.</summary>
    [Authored] private GameObject place = null!;

    private BaseCharacterModel? shown;
    private float turned;

    public void Show(IPlayerCharacterData? character)
    {
        shown?.GameObject.Destroy();
        shown = null;
        if (character is null || !GameInstance.PlayerCharacterEntities.TryGetValue(character.EntityId, out var entity))
            return;
        shown = entity.GameObject.GetInChildren<BaseCharacterModel>(includeInactive: true)?.Copy(place);
        if (shown is null)
            return;
        shown.Transform.LocalPosition = Vector3.Zero;
        shown.Transform.LocalEuler = new Vector3(0, turned, 0);
        shown.SetEquipItems(character.EquipItems, character.SelectableWeaponSets, character.EquipWeaponSet, false);
    }

    public void OnDrag(PointerEvent pointer)
    {
        turned -= pointer.Move.X * DegreesPerUnit;
        if (shown is not null)
            shown.Transform.LocalEuler = new Vector3(0, turned, 0);
    }

    protected override void OnFrame() => shown?.UpdateAnimation(Time.Delta);
}
