/*
 * Sends the requests of a player's client to the server and carries them out there. Each request
 * has a static RemoteCall that holds the sender's condition and the Server method to run; a
 * CallServer method sends it, after whatever test the client can make. Item use is tested by
 * ValidateRequestUseItem on the client and by CanUseItemAt and ValidateUsableItemToUse again on
 * the server. The hotkey methods all end in CallServerAssignHotkey, and removing a hotkey is an
 * assignment of type None.
 */
using Brevant;
using Engine.Net;

namespace Torvane;

/// <summary>
/// What the player's client asks of the server. It tests first what it can, to spare the way; the server tests everything.
/// </summary>
public abstract partial class BasePlayerCharacterEntity
{
    private static readonly RemoteCall<BasePlayerCharacterEntity> serverPlayerIsReady =
        new(Sender.IsPlayer, player => player.ServerPlayerIsReady());

    private static readonly RemoteCall<BasePlayerCharacterEntity, int> serverUseItem =
        new(Sender.IsPlayer, (player, itemIndex) => player.ServerUseItem(itemIndex));

    /// <summary>
    /// ServerUseGuildSkill has no test for death of its own; it rests on this sender condition, as
    /// CallServerUseGuildSkill tests the same on the client.
    /// </summary>
    private static readonly RemoteCall<BasePlayerCharacterEntity, int> serverUseGuildSkill =
        new(Sender.IsAlive, (player, dataId) => player.ServerUseGuildSkill(dataId));

    private static readonly RemoteCall<BasePlayerCharacterEntity, string, HotkeyType, string> serverAssignHotkey =
        new(Sender.IsPlayer, (player, hotkeyId, type, relateId) => player.ServerAssignHotkey(hotkeyId, type, relateId));

    private static readonly RemoteCall<BasePlayerCharacterEntity, uint> serverEnterWarp =
        new(Sender.CanDoActions, (player, objectId) => player.ServerEnterWarp(objectId));

    private static readonly RemoteCall<BasePlayerCharacterEntity, uint, int, int> serverLightCampfire =
        new(Sender.CanDoActions, (player, objectId, itemDataId, amount) => player.ServerLightCampfire(objectId, itemDataId, amount));

    public void CallServerReady() => serverPlayerIsReady.Send(this);

    public bool CallServerUseItem(int index)
    {
        if (!ValidateRequestUseItem(index))
            return false;
        serverUseItem.Send(this, index);
        return true;
    }

    public bool CallServerUseGuildSkill(int dataId)
    {
        if (this.IsDead())
            return false;
        serverUseGuildSkill.Send(this, dataId);
        return true;
    }

    public bool CallServerAssignHotkey(string hotkeyId, HotkeyType type, string relateId)
    {
        serverAssignHotkey.Send(this, hotkeyId, type, relateId);
        return true;
    }

    public bool CallServerEnterWarp(uint objectId)
    {
        if (!CanDoActions())
            return false;
        serverEnterWarp.Send(this, objectId);
        return true;
    }

    public bool CallServerLightCampfire(uint objectId, int itemDataId, int amount)
    {
        // When Postpones returns true, nothing is sent now. It has been handed the whole call to
        // repeat, with the same arguments, so a result of true doesn't mean that the request has
        // left.
        if (BasePlayerCharacterController.Postpones(this, () => CallServerLightCampfire(objectId, itemDataId, amount)))
            return true;
        if (!CanDoActions())
            return false;
        serverLightCampfire.Send(this, objectId, itemDataId, amount);
        return true;
    }

    public bool AssignSkillHotkey(string hotkeyId, CharacterSkill characterSkill) => Assign(CharacterHotkey.Create(hotkeyId, characterSkill));

    /// <summary>Of equipment, this very piece.</summary>
    public bool AssignItemHotkey(string hotkeyId, CharacterItem characterItem) => Assign(CharacterHotkey.Create(hotkeyId, characterItem));

    public bool AssignGuildSkillHotkey(string hotkeyId, GuildSkill guildSkill) =>
        CallServerAssignHotkey(hotkeyId, HotkeyType.GuildSkill, guildSkill.Id);

    /// <summary>
    /// Type None makes ServerAssignHotkey remove the entry; the empty relateId passes there, while
    /// an empty hotkeyId wouldn't.
    /// </summary>
    public bool UnAssignHotkey(string hotkeyId) => CallServerAssignHotkey(hotkeyId, HotkeyType.None, "");

    /// <summary>The last action, and the last thing used, are some moments ago.</summary>
    public bool IsReadyForItem => !CachedData.DisallowUseItem && CanDoNextAction() && Time.UnscaledNow - LastUseItemTime >= CurrentGameInstance.useItemDelay;

    /// <summary>
    /// More than a test: a pass records the time of use, so a second call for the same use fails
    /// until useItemDelay is over. Call it once for each request.
    /// </summary>
    public bool ValidateRequestUseItem(int itemIndex)
    {
        // UpdateLastActionTime stands last because it changes state: a bad index or a running
        // delay must not spend the player's next action.
        if (!CanUseItemAt(itemIndex) || !IsReadyForItem || !UpdateLastActionTime())
            return false;
        if (!this.ValidateUsableItemToUse(itemIndex, out var usable, out var gameMessage))
        {
            ClientGenericActions.ClientReceiveGameMessage(gameMessage);
            return false;
        }
        // What else does nothing now is refused by the server, which knows more.
        if (usable is PotionItem potion && !potion.CanHelp(this, out gameMessage))
        {
            ClientGenericActions.ClientReceiveGameMessage(gameMessage);
            return false;
        }
        // Set only once every test has passed, so an item refused with a message doesn't start the
        // delay between items.
        LastUseItemTime = Time.UnscaledNow;
        return true;
    }

    /// <summary>The player sees the world, and may look around.</summary>
    protected virtual void ServerPlayerIsReady() => _isReady = true;

    protected internal virtual void ServerUseItem(int itemIndex)
    {
        if (!CanUseItemAt(itemIndex))
            return;
        if (!this.ValidateUsableItemToUse(itemIndex, out var usable, out var gameMessage))
        {
            GameInstance.ServerGameMessageHandlers?.SendGameMessage(ConnectionId, gameMessage);
            return;
        }
        var item = nonEquipItems[itemIndex];
        // Read before UseItem runs, so the cooldown below doesn't depend on what the slot holds
        // afterwards.
        var dataId = item.dataId;
        // A use that fails starts no cooldown and isn't reported to SkillAndBuffComponent.
        if (!usable!.UseItem(this, itemIndex, item))
            return;
        if (usable.UseItemCooldown > 0)
        {
            // The cooldown is kept under the data id, not the slot, so two stacks of the same item
            // share it. It is started before it is added, so the list doesn't receive an idle
            // entry.
            var usage = CharacterSkillUsage.Create(SkillUsageType.UsableItem, dataId);
            usage.Use(this, 1);
            skillUsages.Add(usage);
        }
        SkillAndBuffComponent.OnUseItem();
    }

    protected virtual void ServerUseGuildSkill(int dataId)
    {
        // A usage entry that is still in the list blocks a second use. Comparing with true also
        // turns away a missing guild handler, since null isn't true. The last pattern both tests
        // and names the level: 0 ends here, 3 goes on as level 3 to the usage and the buff.
        if (!GameInstance.GuildSkills.TryGetValue(dataId, out var skill)
            || skill.GetSkillType() != GuildSkillType.Active
            || this.IndexOfSkillUsage(SkillUsageType.GuildSkill, dataId) >= 0
            || GameInstance.ServerGuildHandlers?.TryGetGuild(GuildId, out var guild) != true
            || guild!.GetSkillLevel(dataId) is not (var level and > 0))
            return;
        var usage = CharacterSkillUsage.Create(SkillUsageType.GuildSkill, dataId);
        usage.Use(this, level);
        skillUsages.Add(usage);
        ApplyBuff(dataId, BuffType.GuildSkillBuff, level, GetInfo(), null);
    }

    protected virtual void ServerAssignHotkey(string hotkeyId, HotkeyType type, string relateId)
    {
        // These two limits bound what a client can make the server keep for one character.
        const int MostHotkeys = 64;
        const int LongestId = 64;
        // An undefined enum number can arrive over the network, so the type is tested too. Only
        // relateId may be empty.
        if (hotkeyId.Length is 0 or > LongestId || relateId.Length > LongestId || !Enum.IsDefined(type))
            return;
        var index = this.IndexOfHotkey(hotkeyId);
        var hotkey = new CharacterHotkey { hotkeyId = hotkeyId, type = type, relateId = relateId };
        if (type == HotkeyType.None)
        {
            if (index >= 0)
                hotkeys.RemoveAt(index);
        }
        else if (index >= 0)
        {
            // Replacing needs no room: with 64 hotkeys a known id can still be changed, while a
            // new one is dropped without a message.
            hotkeys[index] = hotkey;
        }
        else if (hotkeys.Count < MostHotkeys)
        {
            hotkeys.Add(hotkey);
        }
    }

    protected virtual void ServerEnterWarp(uint objectId)
    {
        if (TryReach(objectId, out WarpPortalEntity? portal))
            portal.EnterWarp(this);
    }

    protected virtual void ServerLightCampfire(uint objectId, int itemDataId, int amount)
    {
        // An amount of 0 or less counts as 1, and this must come before the duration is worked
        // out, so that time and price rest on the same amount.
        amount = Math.Max(1, amount);
        var seconds = CurrentGameplayRule.GetFiringDuration(itemDataId, amount);
        if (!TryReach(objectId, out CampfireEntity? campfire) || campfire.IsDead() || campfire.IsFire || !(seconds > 0))
            return;
        // The order matters: DecreaseItems takes the fuel, so it runs only after CanLightFire has
        // agreed. Every return above it leaves the bag as it was.
        if (!campfire.CanLightFire(this, itemDataId, amount) || !this.DecreaseItems(itemDataId, amount))
        {
            GameInstance.ServerGameMessageHandlers?.SendGameMessage(ConnectionId, UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS);
            return;
        }
        this.FillEmptySlots();
        campfire.Light(seconds);
    }

    private bool CanUseItemAt(int itemIndex)
    {
        // The cast covers both ends of the range in one comparison: -1 becomes 4294967295, which
        // is never below Count. A bad index gives null.
        var item = (uint)itemIndex < (uint)nonEquipItems.Count ? nonEquipItems[itemIndex].GetItem() : null;
        // Death is overlooked only for an item that exists and allows it; an empty slot or bad
        // index gets the strict test.
        return CanUseItem(checkDead: !item.Exists() || !item.CanUseWhenDead);
    }

    private bool Assign(CharacterHotkey hotkey) => CallServerAssignHotkey(hotkey.hotkeyId, hotkey.type, hotkey.relateId);
}
