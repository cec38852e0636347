using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Shows which arrows fly next, and says their name: each bow takes its own kind, whatever else lies in the bag.</summary>
public sealed class ArrowsInUse : Component, IPointerEnter, IPointerExit, IPointerClick
{
    [Authored] private Image picture = null!;

    /// <summary>A red ground: whoever aims with an empty quiver has no eye for a number.</summary>
    [Authored] private GameObject noneLeft = null!;

    /// <summary>Said beside the crosshair.</summary>
    [Authored] private GameObject noneToAim = null!;

    private BasePlayerCharacterEntity? followed;
    private BaseItem? next;

    public void OnPointerEnter(PointerEvent pointer)
    {
        if (next is not null)
            GameplayScreen.Current?.Tip.Show(this, next.Title, ArrowsForBow.Tell(next));
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (next is not null)
            ArrowsForBow.Answer(next);
    }

    public void OnPointerExit(PointerEvent pointer) => GameplayScreen.Current?.Tip.Hide(this);

    protected override void OnEnabled()
    {
        followed = GameInstance.PlayingCharacterEntity;
        followed?.onRecached += Look;
        Look();
    }

    protected override void OnDisabled()
    {
        followed?.onRecached -= Look;
        followed = null;
        GameplayScreen.Current?.Tip.Hide(this);
        noneToAim.SetActive(false);
    }

    protected override void OnFrame() =>
        noneToAim.SetActive(noneLeft.ActiveSelf && BasePlayerCharacterController.Singleton is { IsShoulderViewEnabled: true });

    private void Look()
    {
        if (followed?.EquipWeapons.rightHand is not { } bow || bow.GetWeaponItem()?.WeaponType?.RequireAmmoType is not { } kind)
            return;
        var tier = bow.GetItem()!.Tier;
        noneLeft.SetActive(bow.ammo + followed.CountAmmos(kind, tier) == 0);
        var found = followed.FindNextAmmo(kind, tier)?.GetItem() ?? FindMissing(kind, tier);
        if (found is null || found == next)
            return;
        next = found;
        picture.Sprite = found.icon;
    }

    // Whoever has none left sees what he lacks.
    private static BaseItem? FindMissing(AmmoType kind, int tier)
    {
        foreach (var item in GameInstance.Items.Values)
        {
            if (item is IAmmoItem ammo && ammo.AmmoType == kind && item.Tier == tier)
                return item;
        }
        return null;
    }
}
