namespace Torvane;

public partial class UICharacterHotkey
{
    private const double LeastLight = 0.15;
    private const double Rounding = 0.5;

    private static UICharacterHotkey? lastSkill; // that was pressed: earlier ones don't wait any more

    private double _waitsUntil = double.NegativeInfinity;
    private bool _isForFoe; // it was pressed again while it waited
    private bool _isNearlyReady; // however late that comes: who counts the wait does so in steps

    private double _litUntil;
    private bool _channeledActionStarted;
    private int _aimStartFrame = -2;

    // Whoever aims holds the key for the player. That isn't a second press.
    private bool IsPressed => Time.Frame != _aimStartFrame + 1 && (InputManager.GetKeyDown(key) || InputManager.GetButtonDown(buttonName));

    public void OnClickAssign()
    {
        if (!uiCharacterHotkeyAssigner.Exists())
            return;
        uiCharacterHotkeyAssigner.Hide(); // it may be open for another key, which takes other things
        uiCharacterHotkeyAssigner.uiCharacterHotkey = this;
        uiCharacterHotkeyAssigner.Show();
    }

    /// <summary>By its key, its button or a click.</summary>
    public void OnClickUse()
    {
        if (uiCharacterHotkeyAssigner.Exists() && uiCharacterHotkeyAssigner.IsVisible() || IsChanneledAbility() || IsLeftToLiving)
            return;
        if (UICharacterHotkeys.UsingHotkey is { } aimed && !LeavesAim)
        {
            if (aimed == this)
            {
                UseOnFoe();
                return;
            }
            UICharacterHotkeys.SetUsingHotkey(null);
            if (aimed._usingSkill is { } given)
                BasePlayerCharacterController.Singleton?.TellGivenUp(given, "TEXT_SKILL_GAVE_WAY", _usingSkill ?? _usingItem as BaseGameData);
        }
        (_isForFoe, _waitsUntil, _isNearlyReady) = (IsWaiting, double.NegativeInfinity, false);
        if (_usingSkill is not null)
            lastSkill = this;
        if (IsUnderWay)
        {
            if (_usingSkill is not null)
                BasePlayerCharacterController.Singleton!.UseOnceMore(_usingSkill, _usingSkillLevel);
            return;
        }
        if (IsCoolingDown())
        {
            WaitUntilReady();
            return;
        }
        var isForFoe = InputManager.UseMobileInput() || InputManager.GetKey(BrevantCharacterController.AttackKey) || IsFightNear; // who attacks somebody has said where
        // A roll goes where the player steers: there is no place to choose.
        if (!HasCustomAimControls() || _usingSkill is DodgeRollSkill)
            Use(default);
        else if (isForFoe && FindPlaceOfFoe() is { } foe)
            FinishAimControls(false, AimPosition.CreatePosition(foe));
        else if (isForFoe && HasFoe)
            Use(default); // he goes up to him first
        else if (InputManager.UseMobileInput()) // only its stick aims; without it, a little ahead
            FinishAimControls(false, UpdateAimControls(Vector2.UnitY / 2));
        else
            UICharacterHotkeys.SetUsingHotkey(this);
    }

    // Whoever has just fallen still presses his keys, and reads what has killed him.
    private bool IsLeftToLiving =>
        GameInstance.PlayingCharacterEntity is { } player && player.Exists() && player.IsDead() && (_usingItem as BaseItem)?.CanUseWhenDead != true;

    // There is no time then to say where.
    private static bool IsFightNear => PlayerCharacterController.Current is { } controller && controller.IsFightNear();

    // Whoever rolls away or drinks meanwhile goes on choosing a place.
    private bool LeavesAim => _usingSkill is DodgeRollSkill || _usingSkill is null && !HasCustomAimControls();

    /// <summary>
    /// Once more while it waits for its place, it is for whom the character fights. He goes up to that one if he has to, and if there is
    /// nobody the player hears so. The cross over the shoulder is a place. What is for no foe is given up.
    /// </summary>
    public void UseOnFoe()
    {
        if (FindPlaceOfFoe() is { } place)
        {
            UICharacterHotkeys.FinishHotkeyAimControls(AimPosition.CreatePosition(place));
        }
        else if (IsForPlaceOfFoe && IsAimedByCross)
        {
            UICharacterHotkeys.FinishHotkeyAimControls(false);
        }
        else
        {
            UICharacterHotkeys.SetUsingHotkey(null);
            if (IsForPlaceOfFoe)
                Use(default);
        }
    }

    public bool IsForPlaceOfFoe => _usingSkill is BaseAreaSkill { IsForEnemies: true };

    /// <summary>Whether there is somebody for whom that would be.</summary>
    public bool HasFoe =>
        FindPlaceOfFoe() is not null
        || !IsAimedByCross
        && _usingSkill is BaseAreaSkill { IsForEnemies: true } area
        && BasePlayerCharacterController.Singleton?.HasFoeFor(area, _usingSkillLevel) == true;

    private static bool IsAimedByCross => BasePlayerCharacterController.Singleton is { IsShoulderViewEnabled: true };

    private Vector3? FindPlaceOfFoe() =>
        _usingSkill is BaseAreaSkill { IsForEnemies: true } area ? BasePlayerCharacterController.Singleton?.FindPlaceOfFoe(area, _usingSkillLevel) : null;

    public bool HasCustomAimControls() =>
        _usingItem?.HasCustomAimControls() == true || _usingSkillLevel > 0 && _usingSkill is { IsActive: true } && _usingSkill.HasCustomAimControls();

    public bool IsChanneledAbility() =>
        _usingItem?.IsChanneledAbility() == true || _usingSkillLevel > 0 && _usingSkill is { IsActive: true } && _usingSkill.IsChanneledAbility();

    public AimPosition UpdateAimControls(Vector2 aimAxes)
    {
        if (_usingItem?.HasCustomAimControls() == true)
            return _usingItem.UpdateAimControls(aimAxes);
        return _usingSkillLevel > 0 && _usingSkill is { IsActive: true } && _usingSkill.HasCustomAimControls()
            ? _usingSkill.UpdateAimControls(aimAxes, _usingSkillLevel)
            : default;
    }

    public void FinishAimControls(bool isCancel, AimPosition aimPosition)
    {
        ICustomAimController? controller = _usingSkill is not null ? _usingSkill : _usingItem;
        controller?.FinishAimControls(isCancel);
        InputManager.SetKeyUp(key); // however it ends, or it would be held for good
        if (!isCancel && controller?.IsChanneledAbility() != true)
            Use(aimPosition);
    }

    /// <summary>Its key is held while it is aimed.</summary>
    public void StartAim()
    {
        _aimStartFrame = Time.Frame;
        InputManager.SetKeyDown(key);
    }

    public void StartChanneledAbility() { }

    public void StopChanneledAbility() { }

    public void Use(AimPosition aimPosition)
    {
        if (IsChanneledAbility() || Data is not { } hotkey || BasePlayerCharacterController.Singleton is not { } controller || !controller.Exists())
            return;
        controller.UseHotkey(hotkey.type, hotkey.relateId, aimPosition);
        _litUntil = Time.UnscaledNow + LeastLight;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        placeHolders.SetActive(_usingSkill is null && !hasItem);
        _isNearlyReady &= IsCoolingDown();
        if (_isNearlyReady)
            _waitsUntil = PressTime + BasePlayerCharacterController.PressLasts;
        pressedMark?.SetActive(Time.UnscaledNow < _litUntil || IsWaiting && IsCoolingDown() || IsUnderWay && !IsCoolingDown(SkillUsageType.Skill, _usingSkill));
        replacedMark?.SetActive(BasePlayerCharacterController.Singleton is { } controller && controller.Exists() && controller.IsReplaced(_usingSkill));
        dueMark?.SetActive(_usingSkill is { } skill && !IsCoolingDown() && BasePlayerCharacterController.Singleton is { } player && player.Exists() && player.IsDue(skill));
        ShowWhatIsKeptBack();
        if (Brevant.GameplayScreen.IsHeroHeld || key is >= '0' and <= '9' && Brevant.GameplayScreen.AreNumbersForTalk || IsLeftToLiving)
            return;
        if (IsPressedEarly)
        {
            var isForFoe = _isForFoe;
            OnClickUse();
            if (isForFoe && UICharacterHotkeys.UsingHotkey == this)
                OnClickUse();
        }
        if (IsChanneledAbility())
            Hold(InputManager.GetKey(key) || InputManager.GetButton(buttonName));
        else if (IsPressed && Data is { type: HotkeyType.None } && !hasItem)
            ClientGenericActions.Tell(LocalizeManager.Instance.GetText("TEXT_EMPTY_KEY"));
        else if (IsPressed)
            OnClickUse();
    }

    private bool IsUnderWay =>
        BasePlayerCharacterController.Singleton is { } controller && controller.Exists() && controller.IsUnderWay(_usingSkill);

    /// <summary>What lies here wasn't ready yet when it was pressed.</summary>
    private bool IsWaiting => PressTime < _waitsUntil && (_usingSkill is null || lastSkill == this);

    private static double PressTime => BasePlayerCharacterController.Singleton?.PressTime ?? Time.UnscaledNow;

    // While its number says 1 a press counts, and is kept. Else the player hears why nothing comes of it.
    private void WaitUntilReady()
    {
        var remains = IsCoolingDown(SkillUsageType.Skill, _usingSkill) && uiCharacterSkill.Exists() ? uiCharacterSkill.CoolDownRemains
            : IsCoolingDown(SkillUsageType.UsableItem, _usingItem as BaseGameData) && uiCharacterItem.Exists() ? uiCharacterItem.CoolDownRemains
            : IsCoolingDown(SkillUsageType.GuildSkill, _usingGuildSkill) ? float.PositiveInfinity
            : 0;
        if (_usingSkill is not null && BasePlayerCharacterController.Singleton?.MayBeReadySoon(_usingSkill) == true)
            _waitsUntil = PressTime + BasePlayerCharacterController.PressLasts;
        else if (remains < BasePlayerCharacterController.PressLasts + Rounding)
            (_waitsUntil, _isNearlyReady) = (PressTime + BasePlayerCharacterController.PressLasts, true);
        else
            ClientGenericActions.ClientReceiveGameMessage(
                _usingItem is null ? UITextKeys.UI_ERROR_SKILL_IS_COOLING_DOWN : UITextKeys.UI_ERROR_ITEM_IS_COOLING_DOWN);
    }

    // Not while the player chooses a place for another skill.
    private bool IsPressedEarly => IsWaiting && !IsCoolingDown() && !UICharacterHotkeys.UsingHotkey.Exists();

    private bool IsCoolingDown() =>
        IsCoolingDown(SkillUsageType.Skill, _usingSkill)
        || IsCoolingDown(SkillUsageType.GuildSkill, _usingGuildSkill)
        || IsCoolingDown(SkillUsageType.UsableItem, _usingItem as BaseGameData)
        || _usingItem is not null && GameInstance.PlayingCharacterEntity is { IsReadyForItem: false };

    private static bool IsCoolingDown(SkillUsageType type, BaseGameData? used) =>
        used is not null && GameInstance.PlayingCharacter?.IndexOfSkillUsage(type, used.DataId) >= 0;

    private void Hold(bool isHeld)
    {
        if (isHeld == _channeledActionStarted)
            return;
        _channeledActionStarted = isHeld;
        if (isHeld)
            UICharacterHotkeys.SetUsingHotkey(this);
        else
            UICharacterHotkeys.FinishHotkeyAimControls(false);
    }
}
