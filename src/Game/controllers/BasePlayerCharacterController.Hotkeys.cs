namespace Torvane;

/// <summary>What the player has put on the hotkey bar.</summary>
public abstract partial class BasePlayerCharacterController
{
    public event Action<string, AimPosition>? onBeforeUseSkillHotkey;
    public event Action<string, AimPosition>? onAfterUseSkillHotkey;
    public event Action<string, AimPosition>? onBeforeUseItemHotkey;
    public event Action<string, AimPosition>? onAfterUseItemHotkey;

    // Until the server's answer shows as a cool-down.
    private const double LongestAnswer = 0.5;

    private const double ReplacementShown = 1.6;

    private BaseSkill? _replacedSkill;
    private double _replacedAt;
    private BaseSkill? _begunSkill;
    private double _begunAt;

    /// <summary>Into which weapon set a hotkey puts equipment.</summary>
    public byte HotkeyEquipWeaponSet { get; set; }

    /// <summary>It was pressed and waits for its turn, or has just begun: pressing it again asks for nothing new.</summary>
    public bool IsUnderWay(BaseSkill? skill) =>
        skill is not null
        && (skill == _queueUsingSkill.skill
            || skill == _nextSkill.skill
            || skill == PlayingCharacterEntity?.Intent
            || skill == _begunSkill && skill != PlayingCharacterEntity?.UsingSkill && Time.UnscaledNow - _begunAt < LongestAnswer);

    /// <summary>Into a golden ring it is ready once more as it lands. Whoever presses it again before that means the next blow.</summary>
    public void UseOnceMore(BaseSkill skill, int level)
    {
        if (skill.isForOpenings && skill == PlayingCharacterEntity?.UsingSkill)
            LetWait(new(default, skill, level));
    }

    /// <summary>Whether its arrow is on the way to somebody who is open, so that its cool-down may end as that lands.</summary>
    public virtual bool MayBeReadySoon(BaseSkill skill) => false;

    /// <summary>Whether it waited until another was pressed, a moment ago.</summary>
    public bool IsReplaced(BaseSkill? skill) => skill is not null && skill == _replacedSkill && Time.UnscaledNow - _replacedAt < ReplacementShown && !IsUnderWay(skill);

    /// <summary>Where such a skill hits whom the character fights, if it reaches that far.</summary>
    public virtual Vector3? FindPlaceOfFoe(BaseAreaSkill skill, int level) => null;

    /// <summary>Whether there is anybody for whom it is, if only after some steps.</summary>
    public virtual bool HasFoeFor(BaseSkill skill, int level) => false;

    /// <summary>Whether it is the answer to what a foe at hand does right now.</summary>
    public virtual bool IsDue(BaseSkill skill) => false;

    /// <summary>Whether what falls there hits anybody.</summary>
    /// <param name="mustBePointedAt">Nobody counts who has come by under a resting pointer.</param>
    public virtual bool IsFoeAt(Vector3 place, bool mustBePointedAt = false) => false;

    /// <summary>Whether the player means him if he is under the pointer, although that rests.</summary>
    public virtual bool IsPointedAt(BaseCharacterEntity somebody) => true;

    /// <summary>Nobody has pressed what it uses then, or wants to read of it.</summary>
    protected virtual bool IsPlayingByItself => false;

    /// <summary>Its slot shows that nothing comes of it any more, and a line says why.</summary>
    /// <param name="why">The key of a text, which names the skill first.</param>
    protected void GiveUpWaitingSkill(string why, BaseSkill? next = null)
    {
        if (_queueUsingSkill.skill is not { } waiting)
            return;
        EndWaitingSkill();
        if (!IsPlayingByItself)
            TellGivenUp(waiting, why, next);
    }

    /// <summary>The player wants something else.</summary>
    protected void GiveUpWaitingSkills(string why, BaseSkill? next = null)
    {
        while (_queueUsingSkill.skill is not null)
            GiveUpWaitingSkill(why, next);
    }

    /// <summary>It is used, or nothing can come of it: the next one's turn.</summary>
    protected void EndWaitingSkill() => (_queueUsingSkill, _nextSkill) = (_nextSkill, new(default, null, 0));

    // One after the other, but nobody walks up to his foe before he answers a blow or does what needs no foe.
    private void LetWait(UsingSkillData pressed)
    {
        var skill = pressed.skill!;
        if (_queueUsingSkill.skill is null || _queueUsingSkill.skill == skill)
        {
            _queueUsingSkill = pressed;
            return;
        }
        if (_nextSkill.skill is { } given && given != skill && !IsPlayingByItself)
            TellGivenUp(given, "TEXT_SKILL_GAVE_WAY", skill);
        var isFirst = IsDue(skill) || skill is { IsForEnemies: false, RequiredTarget: false };
        (_queueUsingSkill, _nextSkill) = isFirst ? (pressed, _queueUsingSkill) : (_queueUsingSkill, pressed);
    }

    public void TellGivenUp(BaseSkill skill, string why, BaseGameData? next)
    {
        (_replacedSkill, _replacedAt) = (skill, Time.UnscaledNow);
        ClientGenericActions.Tell(TextFormat.Format(LocalizeManager.Instance.GetText(why), skill.Title, next?.Title));
    }

    /// <summary>There is nobody for whom it would be, and the player has been told so.</summary>
    protected virtual bool IsRefused(BaseSkill skill, int level, AimPosition aim) => false;

    protected bool IsBeginningSkill => IsUnderWay(_begunSkill);

    protected void NoteBegin(BaseSkill skill) => (_begunSkill, _begunAt) = (skill, Time.UnscaledNow);

    public virtual void UseHotkey(HotkeyType type, string relateId, AimPosition aimPosition)
    {
        switch (type)
        {
            case HotkeyType.GuildSkill:
                UseGuildSkill(relateId);
                break;
            case HotkeyType.Item:
                HotkeyEquipWeaponSet = PlayingCharacterEntity!.EquipWeaponSet;
                onBeforeUseItemHotkey?.Invoke(relateId, aimPosition);
                UseItem(relateId, aimPosition);
                onAfterUseItemHotkey?.Invoke(relateId, aimPosition);
                break;
            case HotkeyType.Skill:
                onBeforeUseSkillHotkey?.Invoke(relateId, aimPosition);
                UseSkill(relateId, aimPosition);
                onAfterUseSkillHotkey?.Invoke(relateId, aimPosition);
                break;
        }
    }

    public virtual void UseSkill(string id, AimPosition aimPosition)
    {
        if (GameInstance.Skills.TryGetValue(BaseGameData.MakeDataId(id), out var skill)
            && PlayingCharacterEntity!.CachedData.Skills.TryGetValue(skill, out var level)
            && level > 0)
            LetWait(new(aimPosition, skill, level));
        else
            ClientGenericActions.ClientReceiveGameMessage(UITextKeys.UI_ERROR_SKILL_IS_NOT_LEARNED);
    }

    public void UseGuildSkill(string id)
    {
        if (GameInstance.JoinedGuild is not null)
            PlayingCharacterEntity!.CallServerUseGuildSkill(BaseGameData.MakeDataId(id));
    }

    /// <param name="id">Of the kind of item, or of one piece that the character owns.</param>
    public virtual void UseItem(string id, AimPosition aimPosition)
    {
        var character = PlayingCharacterEntity!;
        int itemIndex;
        if (GameInstance.Items.TryGetValue(BaseGameData.MakeDataId(id), out var item))
        {
            itemIndex = character.IndexForHotkey(item);
            if (itemIndex >= 0)
                item = character.NonEquipItems[itemIndex].GetItem();
        }
        else
        {
            if (!character.FindItemById(id, out var inventoryType, out itemIndex, out var equipWeaponSet, out var characterItem))
            {
                ClientGenericActions.Tell(LocalizeManager.Instance.GetText("TEXT_KEY_WITHOUT_ITEM")); // sold, or stored
                return;
            }
            if (inventoryType != InventoryType.NonEquipItems)
            {
                TakeOff(inventoryType, itemIndex, equipWeaponSet);
                return;
            }
            item = characterItem.GetItem();
        }
        if (itemIndex < 0)
            ClientGenericActions.ClientReceiveGameMessage(UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS);
        else if (item.Exists())
            UseItem(character, item, itemIndex, aimPosition);
    }

    /// <summary>The player has chosen where.</summary>
    protected virtual void PlaceBuilding() => ShowConstructBuildingDialog();

    private void UseItem(BasePlayerCharacterEntity character, BaseItem item, int itemIndex, AimPosition aimPosition)
    {
        if (item.IsEquipment())
        {
            GameInstance.ClientInventoryHandlers?.RequestEquipItem(
                character,
                itemIndex,
                HotkeyEquipWeaponSet,
                ClientInventoryActions.ResponseEquipArmor,
                ClientInventoryActions.ResponseEquipWeapon);
        }
        else if (item.IsSkill() && item is ISkillItem { UsingSkill: { } skill } skillItem)
        {
            if (!IsRefused(skill, skillItem.UsingSkillLevel, aimPosition))
                LetWait(new(aimPosition, skill, skillItem.UsingSkillLevel, itemIndex));
        }
        else if (item.IsBuilding())
        {
            _buildingItemIndex = itemIndex;
            PlaceBuilding();
        }
        else if (item.IsUsable() && character.CallServerUseItem(itemIndex))
        {
            FoundOut.NoteUse(item);
        }
    }

    private static void TakeOff(InventoryType inventoryType, int itemIndex, byte equipWeaponSet) =>
        GameInstance.ClientInventoryHandlers?.RequestUnEquipItem(
            inventoryType,
            (short)itemIndex,
            equipWeaponSet,
            -1,
            ClientInventoryActions.ResponseUnEquipArmor,
            ClientInventoryActions.ResponseUnEquipWeapon);
}
