using System.Net.Sockets;
using Engine.Net;

namespace Torvane;

/// <summary>What happens to the client as a whole. Panels and controllers listen here.</summary>
public static partial class ClientGenericActions
{
    public static event Action? onClientConnected;
    public static event Action<DisconnectReason, SocketError, UITextKeys>? onClientDisconnected;
    public static event Action? onClientConnectionRefused;
    public static event Action? onClientStopped;
    public static event Action? onClientWarp;
    public static event Action? onMapFailed;
    public static event Action? onSavingFailed;
    public static event Action<string>? onSaveUnreadable;
    public static event Action<BaseMapInfo, string>? onTakenAlong;
    public static event Action<IReadOnlyList<string>, BaseMapInfo, Action<bool>>? onTakeGuestsAlong;
    public static event Action<ChatMessage>? onClientReceiveChatMessage;
    public static event Action<UITextKeys>? onClientReceiveGameMessage;
    public static event Action<UIFormatKeys, string[]>? onClientReceiveFormattedGameMessage;
    public static event Action<UIFormatKeys, string[]>? onTakeBackGameMessage;
    public static event Action<string>? onWarn;
    public static event Action<string>? onNote;
    public static event Action<RewardGivenType, int>? onNotifyRewardExp;
    public static event Action<RewardGivenType, int>? onNotifyRewardGold;
    public static event Action<RewardGivenType, int, int>? onNotifyRewardItem;
    public static event Action<RewardGivenType, int, int>? onNotifyRewardCurrency;
    public static event Action<int>? onNotifyBattlePointsChanged;
    public static event Action<UITextKeys>? onRequestFailed;
    public static event Action<DamageableEntity, CombatAmountType, int>? onCombatText;
    public static event Action<Vector3>? onShotMissed;
    public static event Action<BasePlayerCharacterEntity>? onActivatePlayer;
    public static event Action<bool>? onWaterSourceInReach;
    public static event Action<BuildingEntity, Action<string>>? onEnterBuildingPassword;
    public static event Action<BuildingEntity>? onManageBuilding;

    public static void ClientConnected() => onClientConnected?.Invoke();

    public static void ClientDisconnected(DisconnectReason reason, SocketError socketError, UITextKeys message) =>
        onClientDisconnected?.Invoke(reason, socketError, message);

    public static void ClientConnectionRefused() => onClientConnectionRefused?.Invoke();

    public static void ClientStopped() => onClientStopped?.Invoke();

    public static void ClientWarp() => onClientWarp?.Invoke();

    /// <summary>The map couldn't be filled: nobody would ever come in.</summary>
    public static void MapFailed() => onMapFailed?.Invoke();

    /// <summary>Nothing of this game can be saved at the moment.</summary>
    public static void SavingFailed() => onSavingFailed?.Invoke();

    /// <summary>The game goes on without what is in that file.</summary>
    public static void SaveUnreadable(string path) => onSaveUnreadable?.Invoke(path);

    /// <summary>The host goes to another map. A guest sees nothing of this one any more, and the next only when the host has loaded it.</summary>
    public static void TakenAlong(BaseMapInfo map, string words) => onTakenAlong?.Invoke(map, words);

    /// <summary>The host is about to go to another map, and his guests with him.</summary>
    /// <returns>False if there is nobody who could be asked.</returns>
    public static bool TakeGuestsAlong(IReadOnlyList<string> guests, BaseMapInfo map, Action<bool> onAnswered)
    {
        onTakeGuestsAlong?.Invoke(guests, map, onAnswered);
        return onTakeGuestsAlong is not null;
    }

    public static void ClientReceiveChatMessage(ChatMessage message) =>
        onClientReceiveChatMessage?.Invoke(message with { heardAt = Time.UnscaledNow });

    /// <summary>A line for the player about what he does or has to do. It stands below the hero, and he reads it at once.</summary>
    public static void Tell(string text) => ClientReceiveGameMessage(UIFormatKeys.UI_FORMAT_SIMPLE, [text]);

    /// <summary>The same, until it is taken back.</summary>
    public static void Warn(string text)
    {
        onWarn?.Invoke(text);
        Tell(text); // who has it already doesn't write it twice
    }

    /// <summary>Something that he may read when he has time. It stands with the other news.</summary>
    public static void Note(string text) => onNote?.Invoke(text);

    /// <summary>Something that he may look up later. It stands in the chat.</summary>
    /// <param name="isOnPlate">He reads it over the world, too.</param>
    public static void Record(string text, bool isOnPlate = false) => ClientReceiveChatMessage(new()
    {
        isOnPlate = isOnPlate,
        channel = ChatChannel.System,
        message = text,
        timestamp = Time.Provider.GetUtcNow().ToUnixTimeMilliseconds(),
    });

    public static void ClientReceiveGameMessage(UITextKeys message)
    {
        if (message != UITextKeys.NONE)
            onClientReceiveGameMessage?.Invoke(message);
    }

    public static void ClientReceiveGameMessage(UIFormatKeys format, string[] args) =>
        onClientReceiveFormattedGameMessage?.Invoke(format, args);

    /// <summary>It isn't true any more.</summary>
    public static void TakeBackGameMessage(UIFormatKeys format, string[] args) => onTakeBackGameMessage?.Invoke(format, args);

    public static void NotifyRewardExp(RewardGivenType givenType, int exp) => onNotifyRewardExp?.Invoke(givenType, exp);

    public static void NotifyRewardGold(RewardGivenType givenType, int gold) => onNotifyRewardGold?.Invoke(givenType, gold);

    public static void NotifyRewardItem(RewardGivenType givenType, int dataId, int amount) =>
        onNotifyRewardItem?.Invoke(givenType, dataId, amount);

    public static void NotifyRewardCurrency(RewardGivenType givenType, int dataId, int amount) =>
        onNotifyRewardCurrency?.Invoke(givenType, dataId, amount);

    public static void NotifyBattlePointsChanged(int amount) => onNotifyBattlePointsChanged?.Invoke(amount);

    public static void RequestFailed(UITextKeys message) => onRequestFailed?.Invoke(message);

    /// <summary>Something that this client sees was hit, missed or healed.</summary>
    public static void CombatText(DamageableEntity entity, CombatAmountType type, int amount) => onCombatText?.Invoke(entity, type, amount);

    /// <summary>What the player has shot ended there, far from whom he meant.</summary>
    public static void ShotMissed(Vector3 place) => onShotMissed?.Invoke(place);

    /// <summary>The player has turned to another one.</summary>
    public static void ActivatePlayer(BasePlayerCharacterEntity player) => onActivatePlayer?.Invoke(player);

    /// <summary>The player can fill a bottle here, or no longer.</summary>
    public static void WaterSourceInReach(bool isInReach) => onWaterSourceInReach?.Invoke(isInReach);

    /// <summary>The player wants to open something that is locked; what he enters goes to the callback.</summary>
    public static void EnterBuildingPassword(BuildingEntity building, Action<string> onEntered) =>
        onEnterBuildingPassword?.Invoke(building, onEntered);

    /// <summary>The player wants to know what can be done with a building: mend it, lock it, take it down.</summary>
    public static void ManageBuilding(BuildingEntity building) => onManageBuilding?.Invoke(building);
}
