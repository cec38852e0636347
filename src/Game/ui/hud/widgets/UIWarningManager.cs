using Engine.Widgets;

namespace Torvane;

public partial class UIWarningManager : Component
{
    private const int FewShots = 30;
    private const double LookAgainDelay = 0.25;

    public GameObject? uiElementOverweight;
    public GameObject? uiElementAmmo;

    private double nextLook;

    protected override void OnFrame()
    {
        if (Time.UnscaledNow < nextLook || GameInstance.PlayingCharacterEntity is not { } character || character.GetCaches() is not { } caches)
            return;
        nextLook = Time.UnscaledNow + LookAgainDelay;
        // A bag can be full of light things.
        var isTooHeavy = GameInstance.Singleton.IsLimitInventoryWeight && caches.TotalItemWeight > caches.LimitItemWeight;
        Warn(uiElementOverweight, caches.IsOverweight && !character.IsDead(), isTooHeavy ? "TEXT_OVERWEIGHT" : "TEXT_TOO_MANY_THINGS");
        WarnOfShots(character);
    }

    private void WarnOfShots(BasePlayerCharacterEntity character)
    {
        var shots = CountShots(character);
        var isTrue = shots < FewShots && !character.IsDead();
        uiElementAmmo?.SetActive(isTrue);
        if (!isTrue || uiElementAmmo?.GetInChildren<Label>(includeInactive: true) is not { } label)
            return;
        var text = LocalizeManager.Instance.GetText(shots > 0 ? "TEXT_FEW_ARROWS" : "TEXT_NO_ARROWS");
        label.Text = FindMeantAmmo(character) is { } meant ? $"{text}: {meant.Title}" : text;
    }

    // Only named if his bag also has some that this bow can't shoot.
    private static BaseItem? FindMeantAmmo(BasePlayerCharacterEntity character)
    {
        if (character.EquipWeapons.rightHand.GetItem() is not { } weapon || weapon is not IWeaponItem { WeaponType.RequireAmmoType: { } kind })
            return null;
        return character.NonEquipItems.Any(entry => entry.GetItem() is AmmoItem other && other.AmmoType == kind && other.Tier != weapon.Tier)
            ? weapon.FindAmmo()
            : null;
    }

    private static int CountShots(BasePlayerCharacterEntity character)
    {
        var weapon = character.EquipWeapons.rightHand;
        return weapon.GetWeaponItem() is { WeaponType.RequireAmmoType: { } ammoType }
            ? weapon.ammo + character.CountAmmos(ammoType, weapon.GetItem()!.Tier)
            : int.MaxValue;
    }

    private static void Warn(GameObject? warning, bool isTrue, string key)
    {
        warning?.SetActive(isTrue);
        if (!isTrue || warning?.GetInChildren<LocalizedTextUI>(includeInactive: true) is not { } text || text.key == key)
            return;
        text.key = key;
        text.SetLocalizedText();
    }
}
