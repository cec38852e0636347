using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>On the attack button: the sign of what the hand holds. Any other blade, and a bare hand, has the one that stands there.</summary>
public sealed class HeldWeapon : Component
{
    private const float Useless = 0.35f;

    [Authored] private Kind[] kinds = [];

    /// <summary>Seen while a bow has no arrows.</summary>
    [Authored] private GameObject noArrows = null!;

    /// <summary>The number that says so where the thumb is.</summary>
    [Authored] private GameObject none = null!;

    private Image image = null!;
    private Sprite? other;
    private WeaponType? shown;

    protected override void OnCreated()
    {
        image = Get<Image>()!;
        other = image.Sprite;
    }

    protected override void OnFrame()
    {
        image.Opacity = noArrows.ActiveInHierarchy ? Useless : 1;
        none.SetActive(noArrows.ActiveInHierarchy);
        var held = GameInstance.PlayingCharacter?.EquipWeapons.rightHand.GetWeaponItem()?.WeaponType;
        if (held == shown)
            return;
        shown = held;
        image.Sprite = Array.Find(kinds, kind => kind.weapon == held)?.sign ?? other;
    }

    public sealed class Kind
    {
        public WeaponType? weapon;
        public Sprite? sign;
    }
}
