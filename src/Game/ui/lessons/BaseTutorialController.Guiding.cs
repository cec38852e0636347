using Brevant;
using Engine.Widgets;

namespace Torvane;

// The player is led through a row of presses, while nothing else can be pressed.
public abstract partial class BaseTutorialController
{
    // A popup that has just opened still arranges itself.
    protected const int FramesToSettle = 10;
    private const int FirstEntries = 10;
    private const double TimeToOpen = 2;

    /// <summary>By its place in the list; not finished if it can't be made.</summary>
    public Task OnCraftItem(int itemIndex, CraftPopup craftPopup, Action? callbackOnFinished) => Guide(async focus =>
    {
        craftPopup.FilterCraft.Filter();
        await Wait.Frames(1, UntilLeft);
        if (EntryAt(craftPopup, itemIndex) is not { } entry)
            return null;
        await Pressed(focus, entry);
        if (craftPopup.CraftButton.IsInteractable)
        {
            await Pressed(focus, craftPopup.CraftButton);
            return callbackOnFinished;
        }
        await Said(CreateSpearTutorialState.CreateFailed);
        if (craftPopup.UITextkey != UITextKeys.UI_ERROR_WILL_OVERWHELMING
            || craftPopup.MoveAllItemToStorageButton is not { GameObject.ActiveInHierarchy: true } store)
            return null;
        Block(true);
        await Pressed(focus, store);
        await Wait.Milliseconds(1000, UntilLeft);
        return () => OnCraftItem(itemIndex, craftPopup, callbackOnFinished).Forget(EndLessons);
    });

    /// <summary>The rest is left to the player.</summary>
    protected Task PointAtItem(int itemIndex, CraftPopup craftPopup, Action then) => Guide(async focus =>
    {
        craftPopup.FilterCraft.Filter();
        await Wait.Frames(1, UntilLeft);
        if (EntryAt(craftPopup, itemIndex) is { } entry)
            await Pressed(focus, entry);
        return then;
    });

    /// <summary>Whoever asks gets the focus as it is, with all else blocked, and closes it.</summary>
    public async Task OnFocusCraftItem(ECategoryItem category, int itemIndex, CraftPopup craftPopup, Action<bool, UIFocusSystemPanel> callbackOnFinished)
    {
        await Hold();
        await Wait.Frames(1, UntilLeft);
        if (await Open<UIFocusSystemPanel>() is not { } popup || craftPopup.FilterCraft.GetToggleCategory(category) is not { } toggle)
        {
            Block(false);
            return;
        }
        await Pressed(popup.FocusSystem, toggle);
        if (EntryAt(craftPopup, itemIndex) is not { } entry)
        {
            popup.Close();
            Block(false);
            return;
        }
        await Pressed(popup.FocusSystem, entry);
        callbackOnFinished(craftPopup.CraftButton.IsInteractable, popup);
    }

    /// <summary>Nobody is told to use what he no longer has, nor called back for it.</summary>
    protected async Task SayAndUse(Enum state, string itemId, bool isEquip, Action<bool> then)
    {
        if (await IsStillHere() && IsInBag(itemId))
            await OnPlayDialogue(state, () => OnUseItem(itemId, isEquip, then).Forget(EndLessons));
        else
            then(false);
    }

    protected static bool IsInBag(string itemId) => GameInstance.PlayingCharacter?.HasOneInNonEquipItems(itemId) == true;

    /// <summary>From the bag. False: it isn't there, or the player has gone on.</summary>
    public async Task OnUseItem(string itemId, bool isEquip, Action<bool>? callbackOnFinished)
    {
        if (!await IsStillHere() || !IsInBag(itemId))
        {
            callbackOnFinished?.Invoke(false);
            return;
        }
        await Hold();
        if (await Open<UIFocusSystemPanel>() is not { } popup || GenericLayoutPanel.Instance?.CharacterButton is not { } button)
        {
            Block(false);
            callbackOnFinished?.Invoke(false);
            return;
        }
        await Opened(popup.FocusSystem, button, () => CharacterPopup.Instance);
        await OnFocusItem(itemId, popup, isEquip, callbackOnFinished);
    }

    /// <summary>Weapons that are one key away.</summary>
    protected async Task TakeInHand(UIWeaponSet weapons, Action? then)
    {
        if (await IsStillHere() && weapons.GameObject.Get<Button>() is { } button)
            await Guide(async focus =>
            {
                await Pressed(focus, button);
                return then;
            });
        else
            then?.Invoke();
    }

    public async Task OnFocusItem(string itemId, UIFocusSystemPanel focusSystem, bool isEquip, Action<bool>? callbackOnFinished)
    {
        var isThere = false;
        ItemDialogPopup.Instance?.Close(); // it may show something else
        CharacterPopup.Instance?.UiCharacterItems?.FilterInventoryCharacter.ShowFirst(itemId);
        await Wait.Frames(FramesToSettle, UntilLeft);
        if (GetItemButtonById(itemId) is { } entry)
        {
            var buttons = (await Opened(focusSystem.FocusSystem, entry, () => ItemDialogPopup.Instance)).ButtonsActivatorForUICharacterItem;
            if ((isEquip ? buttons?.buttonEquip : buttons?.buttonUse) is { } use)
            {
                await Pressed(focusSystem.FocusSystem, use);
                isThere = true;
            }
        }
        Block(false);
        focusSystem.Close();
        CharacterPopup.Instance?.Close();
        callbackOnFinished?.Invoke(isThere);
    }

    public Button? GetItemButtonById(string itemId)
    {
        var entries = CharacterPopup.Instance?.UiCharacterItems?.FilterInventoryCharacter.UICharacterPooling ?? [];
        for (var i = 0; i < Math.Min(entries.Count, FirstEntries); i++)
        {
            if (entries[i]?.Item?.Id == itemId)
                return entries[i].GetOrAdd<Button>();
        }
        Log.Error($"cant find button item name {itemId} ");
        return null;
    }

    /// <summary>The next person is spoken to. False: there is no such button.</summary>
    public async Task FocusButtonActivate(Action<bool>? callback)
    {
        await Hold();
        if (await Open<UIFocusSystemPanel>() is not { } popup || ControllerConsolePanel.Instance?.ActivateButton is not { } button)
        {
            Block(false);
            callback?.Invoke(false);
            return;
        }
        await Pressed(popup.FocusSystem, button.Transform, EShapeType.CIRCLE);
        popup.Close();
        Block(false);
        ActiveNPC();
        callback?.Invoke(true);
    }

    public void ActiveNPC()
    {
        foreach (var entity in controller?.ActivatableEntityDetector?.activatableEntities ?? [])
        {
            if (entity is not NpcEntity npc || !npc.CanActivate())
                continue;
            npc.OnActivate();
            return;
        }
    }

    /// <summary>Points at something while the words of a state are said about it.</summary>
    protected async Task Show(GameObject? thing, Enum state, Action then)
    {
        if (!await IsStillHere())
        {
            then();
            return;
        }
        var popup = thing is null ? null : await Open<UIFocusSystemPanel>();
        popup?.FocusSystem.WaituntilClickFocusTranform(thing!.Transform, EShapeType.RECT, () => { });
        await Said(state);
        popup?.Close();
        then();
    }

    /// <summary>
    /// What a button opens, once it is there to stay. The same button may close it: whoever has opened it himself isn't asked to
    /// press, and whoever has closed it is asked again.
    /// </summary>
    protected async Task<T> Opened<T>(FocusSystem focus, Button button, Func<T?> find) where T : BaseDialog
    {
        var left = UntilLeft;
        while (true)
        {
            if (find() is null)
            {
                var press = Pressed(focus, button);
                await Wait.Until(() => press.IsCompleted || find() is not null, left);
                var latest = Time.UnscaledNow + TimeToOpen;
                await Wait.Until(() => find() is not null || Time.UnscaledNow > latest, left);
            }
            await Wait.Frames(FramesToSettle, left);
            if (find() is { } popup)
                return popup;
        }
    }

    protected static Task Pressed(FocusSystem focus, Button button) =>
        Done(callback => focus.WaitUntilClickFocusButton(button, EShapeType.RECT, callback));

    protected static Task Pressed(FocusSystem focus, Toggle toggle, EShapeType shape = EShapeType.RECT) =>
        Done(callback => focus.WaitUntilClickFocusToggle(toggle, shape, callback));

    protected static Task Pressed(FocusSystem focus, Transform place, EShapeType shape = EShapeType.RECT) =>
        Done(callback => focus.WaituntilClickFocusTranform(place, shape, callback));

    protected Task Said(Enum state) => Done(callback => OnPlayDialogue(state, callback).Forget(EndLessons));

    private static Task Done(Action<Action> begin)
    {
        var done = new TaskCompletionSource();
        begin(done.SetResult);
        return done.Task;
    }

    protected static Button? EntryAt(CraftPopup popup, int index)
    {
        var entries = popup.FilterCraft.CraftItemList;
        if (index < entries.Count && entries[index].GameObject.ActiveSelf)
            return entries[index].GetOrAdd<Button>();
        Log.Error($"the station offers no {index + 1}th thing to point at");
        return null;
    }

    /// <summary>However it ends, the player has his controls back before what follows.</summary>
    private async Task Guide(Func<FocusSystem, Task<Action?>> lead)
    {
        var left = UntilLeft;
        await Hold();
        UIFocusSystemPanel? popup = null;
        Action? then = null;
        try
        {
            popup = await Open<UIFocusSystemPanel>();
            if (popup is not null)
                then = await lead(popup.FocusSystem);
        }
        finally
        {
            // Who is left has let go already, and the next one may be holding.
            if (!left.IsCancellationRequested)
            {
                popup?.Close();
                Block(false);
            }
        }
        then?.Invoke();
    }
}
