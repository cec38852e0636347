/*
 * Lists the player's letters, keeps one selected and shows it in a dialog. Enabling hooks up the
 * selection and dialog events and calls Refresh; MailListCallback then rebuilds the rows and
 * clicks one, which leads to OnSelect and so to the dialog. Selection and dialog are tied both
 * ways: deselecting hides the dialog, and hiding the dialog deselects. Claiming or deleting all
 * clears the rows and refreshes.
 */
using Engine.Net;
using Engine.Widgets;

namespace Torvane;

/// <summary>The player's letters. One of them is always open, if there are any; opening it reads it.</summary>
public partial class UIMailList : UIBase
{
    public GameObject? listEmptyObject;

    /// <summary>What can be done with letters.</summary>
    public GameObject? listFilledObject;

    public UIMail? uiDialog;
    public UIMailListEntry? uiPrefab;
    public Transform? uiContainer;
    public bool onlyNewMails;
    public AuthoredEvent onRefresh = new();
    public AuthoredEvent onClaimAllMailsItems = new();
    public AuthoredEvent onDeleteAllMails = new();

    public UIList CacheList => field ??= GetOrAdd<UIList>().With(uiPrefab?.GameObject, uiContainer);

    /// <summary>
    /// Made on first use; the toggle mode is applied again at each access.
    /// </summary>
    public UIMailListSelectionManager CacheSelectionManager =>
        (field ??= GetOrAdd<UIMailListSelectionManager>()).With(UISelectionMode.Toggle);

    public void Refresh()
    {
        GameInstance.ClientMailHandlers?.RequestMailList(new() { onlyNewMails = onlyNewMails }, MailListCallback);
        CountBadge.RefreshAll<UIMailNotification>();
    }

    public void OnClickClaimAll() => GameInstance.ClientMailHandlers?.RequestClaimAllMailsItems(ClaimAllCallback);

    public void OnClickDeleteAll() => GameInstance.ClientMailHandlers?.RequestDeleteAllMails(DeleteAllCallback);

    public virtual void OnDialogHide() => CacheSelectionManager.DeselectSelectedUI();

    public virtual void OnSelect(UIMailListEntry ui)
    {
        if (!uiDialog.Exists() || ui.Data is null)
            return;
        // The list is handed over first, so the dialog can renew it; setting the id then requests
        // the letter.
        uiDialog.uiMailList = this;
        uiDialog.MailId = ui.Data.Id;
        uiDialog.Show();
        // Marked locally, so the row looks read without a new list.
        ui.Data.IsRead = true;
        ui.ForceUpdate();
    }

    public virtual void OnDeselect(UIMailListEntry ui)
    {
        // Passes OnDialogHide so that this hide doesn't call it and deselect a second time.
        if (uiDialog.Exists())
            uiDialog.HideWithoutTelling(OnDialogHide);
    }

    protected virtual void MailListCallback(ResponseContext requestHandler, ResponseCode responseCode, ResponseMailListMessage response)
    {
        ClientMailActions.ResponseMailList(requestHandler, responseCode, response);
        if (!this.Exists())
            return;
        // Read before Clear, which drops the selection; it lets the same letter be opened again
        // below.
        var selectedId = CacheSelectionManager.SelectedUI?.Data?.Id ?? "";
        Clear();
        ShowWhetherAny(false);
        if (responseCode is not (ResponseCode.Success or ResponseCode.Error))
            return;
        CacheList.Generate(response.mails, (index, mail, made) =>
        {
            if (made?.Get<UIMailListEntry>() is not { } row)
                return;
            row.Subject = mail.Id;
            row.ShowData(mail);
            CacheSelectionManager.Add(row);
            // The first row is clicked in case the former letter is gone. With letters A, B and C
            // and C selected before, A is clicked, then C, which ends up selected. If A was the
            // selected one, the joined condition clicks it just once, as a second click would
            // toggle it off.
            if (index == 0 || mail.Id == selectedId)
                row.OnClickSelect();
        });
        ShowWhetherAny(response.mails.Count > 0);
        onRefresh.Invoke();
    }

    protected virtual void ClaimAllCallback(ResponseContext requestHandler, ResponseCode responseCode, ResponseClaimAllMailsItemsMessage response)
    {
        ClientMailActions.ResponseClaimAllMailsItems(requestHandler, responseCode, response);
        BeginAnew(onClaimAllMailsItems);
    }

    protected virtual void DeleteAllCallback(ResponseContext requestHandler, ResponseCode responseCode, ResponseDeleteAllMailsMessage response)
    {
        ClientMailActions.ResponseDeleteAllMails(requestHandler, responseCode, response);
        BeginAnew(onDeleteAllMails);
    }

    protected override void OnEnabled()
    {
        // This class doesn't remove these two, so AddOnce keeps a second enabling from doubling
        // them; onHide is added and removed in pairs.
        CacheSelectionManager.eventOnSelect.AddOnce(OnSelect);
        CacheSelectionManager.eventOnDeselect.AddOnce(OnDeselect);
        if (uiDialog.Exists())
            uiDialog.onHide.Add(OnDialogHide);
        Refresh();
    }

    protected override void OnDisabled()
    {
        // Unhooked before the deselect below, which hides the dialog, so that the hide doesn't
        // come back to OnDialogHide.
        if (uiDialog.Exists())
            uiDialog.onHide.Remove(OnDialogHide);
        CacheSelectionManager.DeselectSelectedUI();
    }

    private void BeginAnew(AuthoredEvent done)
    {
        if (!this.Exists())
            return;
        Clear();
        Refresh();
        done.Invoke();
    }

    private void ShowWhetherAny(bool isAny)
    {
        listEmptyObject?.SetActive(!isAny);
        listFilledObject?.SetActive(isAny);
    }

    private void Clear()
    {
        // Deselected while the rows are still registered, so that OnDeselect can hide the dialog.
        CacheSelectionManager.DeselectSelectedUI();
        CacheSelectionManager.Clear();
    }
}
