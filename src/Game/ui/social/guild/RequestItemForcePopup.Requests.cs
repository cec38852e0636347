using Engine.Storage;
using Torvane;

namespace Brevant;

// What has been asked for, how many have helped, and fetching it.
public partial class RequestItemForcePopup
{
    private void ShowRequests()
    {
        foreach (var request in Player?.GetPendingGuildHelpRequest() ?? [])
        {
            if (request.GuildHelpType != GuildHelpType.Item)
                continue;
            if (unfulfillItemDict.ContainsKey(request.RequestId))
                Log.Info($"{Player!.CharacterName} already contain request {request.RequestId}");
            else
                ShowRequest(request);
        }
        ShowLimit();
    }

    private bool ShowRequest(GuildRequestHelpData request)
    {
        var wanted = GetItemAmount(request.GetObject<GuildRequestItemPayload>()?.ItemDataId ?? 0);
        if (wanted.item is null)
            return false;
        var made = unfulfillRequestItemPrefab.Copy(unfulfillRequestContainer.GameObject, active: true);
        made.SetItem(wanted.item, wanted.amount);
        made.SetOnClick(() => Collect(request.RequestId, wanted));
        made.SetProgress(request.PlayerHelpList.Count, helpCountToProceed);
        unfulfillItemDict.Add(request.RequestId, made);
        return true;
    }

    private void ShowLimit()
    {
        dailyLimitText.text = TextFormat.Format(requestLimitedFormat, Player?.RequestItemCount ?? 0, maxRequestItem);
        ShowWhetherPossible();
        nothingAsked?.SetActive(unfulfillItemDict.Count == 0);
    }

    private void OnUpdateHelpData(GuildRequestHelpData? helpData)
    {
        if (helpData is not { GuildHelpType: GuildHelpType.Item })
            return;
        if (unfulfillItemDict.TryGetValue(helpData.RequestId, out var shown))
            shown.SetProgress(helpData.PlayerHelpList.Count);
        else if (!ShowRequest(helpData))
            Log.Info("request not found an item.");
        ShowLimit();
    }

    private void OnUpdateUnfulfillRequestHelp(GuildRequestHelpData[] helpDatas)
    {
        foreach (var shown in unfulfillItemDict.Values)
            shown.GameObject.Destroy();
        unfulfillItemDict.Clear();
        ShowRequests();
    }

    private static void Collect(int requestId, ItemAmount wanted)
    {
        if (Player is not { } player)
            return;
        if (!player.IncreasingItemsWillOverwhelming(wanted.item!.DataId, wanted.amount))
            player.CallServerGetRequestItemFromGuild(requestId);
        else if (player.IsInSafeArea)
            UIManager.Instance?.ConfirmPopup("", "Your inventory is full. Do you want to move all item to storage?", () => MakeRoom(player, requestId), null);
        else
            UIManager.Instance?.AlertPopup("", "Your inventory is full.", null);
    }

    private static void MakeRoom(BasePlayerCharacterEntity player, int requestId)
    {
        ClientStorageActions.OnResponseMoveAllItemToStorage += Fetch;
        player.CallServerMoveAllItemToStorage(Preferences.GetInt(PlayerStoragePopup.IgnoreMoveUsableItemKey, 0) != 0);

        void Fetch()
        {
            ClientStorageActions.OnResponseMoveAllItemToStorage = null;
            player.CallServerGetRequestItemFromGuild(requestId);
        }
    }

    private void OnGetRequestItemFromGuild(string error, int requestId)
    {
        if (error.Length > 0)
            UIManager.Instance?.AlertPopup("", error, null);
        else if (unfulfillItemDict.Remove(requestId, out var shown))
        {
            shown.GameObject.Destroy();
            ShowLimit();
        }
        else
            Log.Info("request item not found.");
    }
}
