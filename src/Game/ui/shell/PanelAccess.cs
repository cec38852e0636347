using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>How a panel or popup of the screen of play stands among the others. It stands in its document and nowhere else.</summary>
public sealed class PanelAccess : Component, IGivesWay, IKeyTaker
{
    // Somebody else's: a talk, a shop, a chest. The player's hands are busy there.
    private const string Others = "Other";

    // The player's own, like the bag.
    private const string Own = "Side";

    // Steps lead away from it, and what is the player's own opens beside it.
    private static readonly string[] ways =
        ["Horizontal", "Vertical", "CloseUI", "Back", "TabLeft", "TabRight", "Bag", "Character", "Skills", "Map", "Quests", "Crafting"];

    // A card about one thing.
    private const string Detail = "Detail";

    // As wide as both sides: nothing can stand beside it.
    private const string Middle = "Middle";

    // A gamepad's pointer, which covers nothing.
    private const string Pointer = "Pointer";

    // Nobody sees so fast that what he was about to press has gone.
    private const double Blink = 0.3;

    // Somebody who has said goodbye to a merchant waits for the server, and then for nothing more.
    private const double AnswerTime = 0.2;

    // Of the screen's width.
    private const float LeftEdge = 0.2f;
    private const float RightPart = 0.45f;

    // The newest is last.
    private static readonly LiveList<PanelAccess> open = [];
    private static readonly LiveList<(Rectangle Place, double At)> taken = [];

    /// <summary>Of all at one place only one is open.</summary>
    [Authored] private string place = "";

    /// <summary>The keys go on to the character. Escape closes it only if it has a way out and nothing else is open.</summary>
    [Authored] private bool standsBy;

    /// <summary>Nothing else hears of a key before it is answered.</summary>
    [Authored] private bool isQuestion;

    /// <summary>Another player waits for the answer. Only its own buttons give one: whoever closes something else refuses nobody.</summary>
    [Authored] private bool isAskedByOther;

    /// <summary>It stands where others' things do, but is about the player's own: he needn't stay with anybody for it.</summary>
    [Authored] private bool goesAlong;

    /// <summary>What closing it means, where that is more than not seeing it any more.</summary>
    [Authored] private Button? wayOut;

    /// <summary>Closing it would end what two have agreed on, so whatever needs its place has to wait.</summary>
    [Authored] private bool isForTwo;

    // Its sheet, and where that stands as long as nothing else is open.
    private Canvas? sheet;
    private int order;

    // What it was opened for.
    private PanelAccess? leader;

    // What had the focus before another panel opened over this one.
    private GameObject? left;

    // Whoever looks into his bag in the middle of a fight wants to. What takes his keys closes at the next blow all the same.
    private bool isOpenedInFight;
    private double calmUntil;

    /// <summary>Closes the one that was opened last, or ends what has begun in it; false if there is none.</summary>
    public static bool CloseNewest()
    {
        open.RemoveAll(panel => !panel.Exists());
        if ((open.FindLast(panel => panel.IsClosable && panel.wayOut is null) ?? open.FindLast(panel => panel.wayOut is not null)) is not { } newest)
            return false;
        var closing = newest.leader is { } leader && open.Contains(leader) ? leader : newest;
        if (closing.Get<IStepBack>()?.StepBack() != true)
            closing.Close();
        return true;
    }

    /// <summary>For what takes the whole screen. False if it has to wait, which the player is told.</summary>
    public static bool CloseAll()
    {
        if (open.Exists(panel => panel.Exists() && panel.isForTwo))
        {
            TellToWait();
            return false;
        }
        open.FindAll(panel => panel.IsClosable).ForEach(panel => panel.Close());
        return true;
    }

    /// <summary>For what can't wait, and has to be seen.</summary>
    public static void CloseAllOver(Rectangle place) => open.FindAll(panel => panel.IsClosable && panel.Covers(place)).ForEach(panel => panel.Close());

    public static bool IsNoneOpen => !open.Exists(panel => panel.Exists() && !panel.standsBy);

    /// <summary>Nothing that the player looks at himself. Somebody may ask him something meanwhile.</summary>
    public static bool IsNoneOpenButQuestions =>
        !open.Exists(static panel => panel.Exists() && panel.IsClosable);

    /// <summary>Whether a gamepad's buttons belong to something that the player has opened, and not only to the pointer.</summary>
    public static bool TakesPad =>
        Gamepads.Use == PadUse.Menu && open.Exists(static panel => panel.Exists() && !panel.standsBy && panel.place != Pointer);

    /// <summary>By what takes the whole width, like the map: nobody looks at the world beside it.</summary>
    public static bool IsMiddleTaken => open.Exists(static panel => panel.Exists() && panel.place == Middle);

    /// <summary>Whether the character is busy with somebody or something that stands in the world.</summary>
    public static bool IsAnyOfOthersOpen => open.Exists(static panel => panel.Exists() && panel.place == Others);

    /// <summary>Whether the character stands with somebody or something until it closes.</summary>
    public static bool KeepsHimThere => open.Exists(static panel => panel.Exists() && panel.place == Others && !panel.goesAlong);

    /// <summary>Whether it keeps the keys, which then do nothing in the world. Whoever is bitten needs his keys himself.</summary>
    public static bool TakesKeys => IsAnyOfOthersOpen && !IsHunted;

    private static bool IsHunted => BasePlayerCharacterController.Singleton is PlayerCharacterController { } controller && controller.IsHunted();

    /// <summary>Where the player has something of his own open; what others say stands beside it.</summary>
    public static Rectangle? OwnPlace =>
        open.Find(static panel => panel.Exists() && panel.place == Own) is { Transform: RectTransform rect } ? rect.WorldRect : null;

    /// <summary>Where somebody or something that stands in the world serves him.</summary>
    public static Rectangle? OthersPlace =>
        open.Find(static panel => panel.Exists() && panel.place == Others) is { Transform: RectTransform rect } ? rect.WorldRect : null;

    /// <summary>Whether the player works with something of his own at the right, and the left edge is free. What others ask moves nothing.</summary>
    public static bool IsOnlyRightTaken
    {
        get
        {
            var isTaken = false;
            foreach (var panel in open)
            {
                if (!panel.Exists() || panel.standsBy)
                    continue;
                var left = panel.Transform is RectTransform rect ? rect.WorldRect.X / Screen.Width : 0;
                if (left < LeftEdge)
                    return false;
                isTaken |= panel.place == Own && left > RightPart;
            }
            return isTaken;
        }
    }

    /// <summary>A panel only asks for those that were opened after it.</summary>
    public static bool IsAnyOver(Rectangle place, PanelAccess? asking = null)
    {
        for (var i = asking is null ? 0 : open.IndexOf(asking) + 1; i < open.Count; i++)
        {
            if (open[i].Covers(place))
                return true;
        }
        return false;
    }

    /// <summary>For what has to stand beside them.</summary>
    /// <param name="withCards">A newer card may lie over those that tell about one thing.</param>
    public static void AddOpen(List<RectTransform> panels, bool withCards)
    {
        foreach (var panel in open)
        {
            if (panel.Exists() && (withCards || panel.place != Detail) && panel.Transform is RectTransform rect)
                panels.Add(rect);
        }
    }

    /// <summary>Whether any other panel stands there, whenever it was opened.</summary>
    public static bool IsTaken(Rectangle place, PanelAccess? own)
    {
        foreach (var panel in open)
        {
            if (panel != own && panel.Covers(place))
                return true;
        }
        return false;
    }

    /// <summary>Whether a press there may be meant for a panel or a card beside it, other than those of the given group.</summary>
    public static bool IsPressedAt(Rectangle place, Transform group)
    {
        if (Card.IsAnyAt(place))
            return true;
        foreach (var panel in open)
        {
            if (!panel.standsBy && panel.Covers(place) && !panel.Transform.IsWithin(group))
                return true;
        }
        return false;
    }

    /// <summary>Whether a press there was still meant for a panel that has closed by itself, or because of somebody else.</summary>
    public static bool WasTakenFrom(Vector2 pixel)
    {
        foreach (var (place, at) in taken)
        {
            if (Time.UnscaledNow - at < Blink && place.Contains(pixel))
                return true;
        }
        return false;
    }

    /// <summary>Whether somebody who stands there in the picture isn't seen behind a panel.</summary>
    public static bool Hides(Vector3 pixel)
    {
        foreach (var panel in open)
        {
            if (!panel.standsBy && panel.place != Pointer && panel.Covers(new(pixel.X, pixel.Y, 1, 1)))
                return true;
        }
        return false;
    }

    /// <summary>How far to the right there is room beside what lies over it; 0 if it's free, or if there is none.</summary>
    public static float FindWayAside(Rectangle place, float gap)
    {
        var left = place.X;
        foreach (var panel in open)
        {
            if (panel.Covers(place))
                left = Math.Max(left, ((RectTransform)panel.Transform).WorldRect.Right + gap);
        }
        return left + place.Width <= Screen.Width && !IsTaken(place with { X = left }, null) ? left - place.X : 0;
    }

    /// <summary>To the panel that was opened last, for whoever has a gamepad in hand.</summary>
    public static void GiveFocus() => open.FindLast(static panel => panel.Exists() && !panel.standsBy)?.TakeFocus().Forget();

    /// <summary>It closes as soon as the other one does, and Escape closes both.</summary>
    public void GoWith(PanelAccess other) => leader = other;

    /// <summary>If it was opened for one panel and another needs it now. What the player has opened himself stays his own.</summary>
    public void GoOnWith(PanelAccess other) => leader = leader is null ? null : other;

    bool IKeyTaker.IsQuestion => isQuestion;

    public void TakeKeys()
    {
        if (!isQuestion)
            Get<BaseDialog>()?.TakeKeys();
        else if (UIStackManager.IsGivenUp)
            Close();
    }

    public bool Wants(Key key)
    {
        if (key is Key.Enter or Key.NumpadEnter || IsHunted || DialogueSystemPopup.IsAwaited(key))
            return false;
        foreach (var way in ways)
        {
            if (InputSettingManager.Singleton?.inputActionAsset?.Find(way)?.IsDoneBy(key) == true)
                return false;
        }
        return true;
    }

    protected override void OnEnabled()
    {
        if (open.Exists(panel => panel.Exists() && panel.isForTwo && MakesRoom(panel)))
        {
            TellToWait();
            GiveUp().Forget();
            return;
        }
        if (isQuestion || place == Others)
            KeyTakers.Add(this);
        // Closing one may close others with it.
        if (place.Length > 0)
            open.FindAll(MakesRoom).ForEach(panel => panel.Close());
        Raise();
        open.Add(this);
        (isOpenedInFight, calmUntil) = (PlayerCharacterController.IsFighting && Get<UIBlockController>() is null, Time.Now);
        if (standsBy)
            return;
        GetOrAdd<UISendNavigationSetup>();
        if (open.Find(panel => panel != this && panel.HasFocus) is { } below)
            below.left = Focus.Current;
        TakeFocus().Forget();
    }

    protected override void OnDisabled()
    {
        KeyTakers.Remove(this);
        var wasOpen = open.Remove(this) && !standsBy;
        if (wasOpen)
            GameplayScreen.Current?.NoteClosed();
        if (wasOpen && !IsPlayersDoing && Transform is RectTransform rect)
        {
            taken.RemoveAll(static panel => Time.UnscaledNow - panel.At >= Blink);
            taken.Add((rect.WorldRect, Time.UnscaledNow));
            if (place == Others)
                GameplayScreen.Current?.NoteTalked(); // the number of an answer may be under his finger
        }
        leader = null;
        open.FindAll(panel => panel.leader == this).ForEach(panel => panel.Close());
        GiveFocus();
    }

    // Whoever presses Enter before what darkens the world means its main button. Before another panel he means that, if nobody else could
    // read what he writes.
    private static void KeepEnter()
    {
        var cover = open.FindLast(static panel => panel.Exists() && panel.Get<UIBlockController>() is not null);
        if (Focus.IsTyping || cover is null && (!LanRpgNetworkManager.IsForOne || open.Exists(static panel => panel.Exists() && panel.MayNeedChat)))
            return;
        Keyboard.Take(Key.Enter);
        Keyboard.Take(Key.NumpadEnter);
        cover?.GameObject.GetInChildren<FirstFocus>()?.Get<Button>()?.Press();
    }

    private bool MayNeedChat => isForTwo || isAskedByOther || GameObject.GetInChildren<UIChatHandler>() is not null;

    /// <summary>The first blow of a fight that meets the player ends whatever he looks at, unless he writes there or deals with somebody.</summary>
    protected override void OnFrame()
    {
        if (!standsBy && (Keyboard.WentDown(Key.Enter) || Keyboard.WentDown(Key.NumpadEnter)))
            KeepEnter();
        isOpenedInFight &= PlayerCharacterController.IsFighting;
        if (isOpenedInFight)
            calmUntil = Time.Now;
        else if (IsForPeace && GameInstance.PlayingCharacterEntity is { } hero && hero.Exists() && hero.SeenBlow.At > calmUntil)
            Close();
    }

    private bool IsForPeace =>
        IsClosable && !isQuestion && !isForTwo && wayOut is null && leader is null && place is not Others and not Pointer
        && !Focus.IsTyping && BasePlayerCharacterController.Singleton is not PlayerCharacterController { AutoCombat: true };

    private bool IsClosable => !standsBy && !isAskedByOther;

    // Nobody has to say why a panel closes: unless something is pressed, it wasn't the player. Whoever trades presses all the time.
    private bool IsPlayersDoing =>
        Keyboard.IsTouched || Mouse.IsTouched || Gamepads.First.IsTouched || !isForTwo && Time.UnscaledNow - Pointers.LastPress.At < AnswerTime;

    private static void TellToWait() =>
        ClientGenericActions.Tell(LocalizeManager.Instance.GetText("TEXT_TRADE_FIRST"));

    /// <summary>Whoever opens it hasn't finished yet, so it closes a moment later, as always, and isn't seen until then.</summary>
    private async Task GiveUp()
    {
        var look = GetOrAdd<WidgetGroup>();
        look.Opacity = 0;
        await Wait.Frame;
        Close();
        look.Opacity = 1;
    }

    private bool MakesRoom(PanelAccess other) => other.place == place || other.place.Length > 0 && (place == Middle || other.place == Middle);

    /// <summary>What was opened last is never below what was open before. Questions stand before everything anyway.</summary>
    private void Raise()
    {
        sheet ??= Get<Canvas>();
        if (isQuestion || sheet?.Order is not { } own)
            return;
        if (order == 0)
            order = own;
        var highest = order;
        foreach (var panel in open)
        {
            if (!panel.isQuestion && panel.Exists() && panel.sheet is { Order: { } other })
                highest = Math.Max(highest, other);
        }
        if (highest != own)
            sheet.Order = highest;
    }

    private bool HasFocus => this.Exists() && Focus.Current is { ActiveInHierarchy: true } focused && focused.Transform.IsWithin(Transform);

    /// <summary>With a gamepad in hand there is always something to press.</summary>
    private async Task TakeFocus()
    {
        await Wait.Frames(2); // until its rows are there
        if (!Gamepads.AreUsed || !this.Exists() || !IsRunning || HasFocus || UISceneGlobal.Singleton is { IsAsking: true })
            return;
        Focus.Set(left is { ActiveInHierarchy: true } ? left : GameObject.GetInChildren<FirstFocus>()?.GameObject ?? Selectable.FindFirst(Transform)?.GameObject);
        left = null;
    }

    private bool Covers(Rectangle place) =>
        this.Exists() && Transform is RectTransform rect && rect.WorldRect.Meet(place) is { Width: > 0, Height: > 0 };

    private void Close()
    {
        if (!this.Exists())
            return;
        if (wayOut is not null)
            wayOut.Press();
        else if (Get<BaseDialog>() is { } dialog)
            dialog.Close();
        else
            Get<UIBase>()?.Hide();
    }
}
