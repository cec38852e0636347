using System.Globalization;
using Brevant;
using Engine.Devices;
using Engine.Widgets;

namespace Play;

/// <summary>
/// Somebody who knows nothing of the game. He clicks words away, presses what is highlighted, goes where a pin is, uses the
/// keys that the screen offers there, and otherwise the golden button. He looks after his bars, takes advice on his points, and he
/// never reads.
/// </summary>
public sealed class Pupil(Action<int> step)
{
    private const int Patience = 6;

    private readonly List<int> pointedAt = [];
    private int closest = int.MaxValue;
    private CraftPopup? pointedIn;
    private int looks;
    private int way;
    private int turns;
    private double hungryAgain;

    private static BasePlayerCharacterEntity Hero => (BasePlayerCharacterEntity)GameInstance.PlayingCharacterEntity!;

    /// <summary>One look at the screen, and what follows from it.</summary>
    public void Act()
    {
        if (!GameInstance.PlayingCharacterEntity.Exists())
            step(5);
        else if (Find<DeadDialogPopup>() is { respawnButton: { } respawn })
            Click(respawn);
        else if (Find<MessagePopup>() is { negativeButton: { } goOn })
            Click(goOn); // Escape came too late, and asks about the lesson that has just begun
        else if (Find<DialogueSystemPopup>() is { IsAlone: true } && PanelAccess.IsNoneOpen)
            step(5); // it takes no clicks yet, or none at all
        else if (Find<DialogueSystemPopup>() is { IsAlone: false } words)
            Click(words.textMessage);
        else if (Find<UIFocusSystemPanel>() is { } focus)
            PressHighlighted(focus.FocusSystem);
        else if (LookAfterHimself())
            step(5);
        else if (Find<CraftPopup>() is { } craft)
            Make(craft);
        else if (Find<NpcDialogPopup>() is { UINPCDialog: { } talk })
            Click(Choose(talk).Get<Button>()!);
        else if (Scenes.FindAll<PanelAccess>().Length > 0 || Find<HomeScreen>() is not null)
            Press(Key.Escape);
        else if (Scenes.FindAll<ExitVehicleActivator>().Any(hint => hint.activateObjects.Any(shown => shown.ActiveInHierarchy)))
            Press(Key.L); // a click may have put him on a horse
        else if (WhilePointsAreLeft.IsSeen && Find<AutoUpSkillPopup>() is { } adviser)
            SpendPoints(adviser);
        else if (HuntsWithTool())
            Press(Key.Backquote); // his sword is shown beside it
        else if (IsAwaitedHere())
            Press(Key.E);
        else
            FollowPins();
    }

    // Right before somebody with a tick there is no pin any more.
    private static bool IsAwaitedHere() =>
        ControllerConsolePanel.Instance?.ActivateButton is { GameObject.ActiveInHierarchy: true }
        && Scenes.FindAll<QuestDistance>().Any(row => row is { Quest: { } quest, Place: { } place }
            && quest.IsAllTasksDone(Hero, out _) && MapPlane.Along(place - Hero.EntityTransform.Position).Length() < 4);

    /// <summary>What is done has a tick, and then a golden answer. All else he leaves alone.</summary>
    private static UINpcDialogMenu Choose(UINpcDialog talk)
    {
        var answers = talk.CacheMenuList.Uis.Where(answer => answer.ActiveInHierarchy).Select(answer => answer.Get<UINpcDialogMenu>()!).ToArray();
        var tick = Assets.Load<Engine.Pictures.Sprite>("Shapes/Tick");
        return Array.Find(answers, answer => answer.Data.icon == tick || answer.Data.isMain && talk.Data is NpcDialog { type: NpcDialogType.Quest }) ?? answers[^1];
    }

    private void SpendPoints(AutoUpSkillPopup adviser)
    {
        Click(adviser.buttonPickupClass);
        step(20); // he comes in from the side
        if (adviser.Exists() && adviser.PanelAutoUpButton.IsOpening)
            Click(adviser.PanelAutoUpButton.buttonAuto);
    }

    private static bool HuntsWithTool() =>
        TutorialManager.Instance.MainTutorialManager?.CurrentTutorial is TutorialType.KillWolfTutorial or TutorialType.KillBearTutorial
        && Tools.IsTool(Hero.EquipWeapons.rightHand.GetWeaponItem()?.WeaponType)
        && Find<UIWeaponSets>() is { choice.ActiveInHierarchy: true };

    private static T? Find<T>() where T : Component => Scenes.FindAll<T>().FirstOrDefault();

    private void PressHighlighted(FocusSystem focus)
    {
        step(2);
        if (!focus.Exists())
            return;
        if (Find<CraftPopup>() is { } craft)
        {
            if (pointedAt.Count > 0 && craft != pointedIn)
                pointedAt.Clear();
            pointedIn = craft;
            var spot = Centre(focus.buttonTutorial);
            var entries = craft.FilterCraft.CraftItemList;
            if (entries.FindIndex(entry => ((RectTransform)entry.Transform).Contains(spot)) is >= 0 and var index)
                pointedAt.Add(index);
        }
        Click(focus.buttonTutorial);
    }

    /// <summary>Of what was pointed at he makes the first thing that he can: the axe, or else its blade.</summary>
    private void Make(CraftPopup craft)
    {
        // Another station offers less.
        foreach (var index in pointedAt.Where(index => index < craft.FilterCraft.CraftItemList.Count))
        {
            var entry = craft.FilterCraft.CraftItemList[index];
            entry.GameObject.GetInParent<ScrollView>()?.Show((RectTransform)entry.Transform); // something else lies where its list ends
            step(2);
            Click(entry.Get<Button>()!);
            if (!craft.CraftButton.IsInteractable)
                continue;
            Click(craft.CraftButton);
            step(30);
            return;
        }
        Press(Key.Escape);
    }

    private bool LookAfterHimself()
    {
        var key = Hero.CurrentHp < 0.5f * Hero.MaxHp ? Key.Digit2
            : Hero.CurrentFood < 0.4f * Hero.MaxFood ? Key.Digit9
            : Hero.CurrentWater < 0.4f * Hero.MaxWater ? Key.Digit0
            : Key.None;
        if (key == Key.None || Time.Now < hungryAgain)
            return false;
        hungryAgain = Time.Now + 5;
        Press(key);
        return true;
    }

    private void FollowPins()
    {
        var pins = Scenes.FindAll<NavigatorIconUI>()
            .Where(pin => pin.GameObject.ActiveInHierarchy && pin.distanceText!.Text.Length > 0 && !LeadsToOffer(pin)).ToList();
        if (pins.Count == 0)
        {
            if (BasePlayerCharacterController.Singleton is PlayerCharacterController hunted && hunted.IsHunted())
                Press(Key.V);
            step(5);
            return;
        }
        var nearest = pins.MinBy(Metres)!;
        var metres = Metres(nearest);
        looks = metres < closest ? 0 : looks + 1;
        closest = looks > Patience ? int.MaxValue : Math.Min(metres, closest);
        if (looks > Patience)
        {
            GoAround();
            looks = 0;
        }
        else if (metres <= 3 && looks % 2 == 0 && Offer() is { } key)
        {
            Press(key);
            step(10);
        }
        else if (nearest.arrowDirectionIcon!.GameObject.ActiveSelf || IsCovered(nearest))
        {
            // On its edge a pin has an arrow: what it means lies beside the picture or behind. Other things may cover it.
            if (way == 0)
                way = nearest.Transform.Position.X < Screen.Width / 2 ? -30 : 30;
            Turn(way);
            if (metres <= 3 && turns == 0)
                step(40); // nobody speaks to him while he moves
            looks -= turns++ < 12 ? 1 : 0;
        }
        else
        {
            way = turns = 0;
            Click(new Vector2(nearest.Transform.Position.X, nearest.Transform.Position.Y));
            step(metres <= 3 ? 40 : 20); // there he looks round
        }
    }

    // Whoever has nothing to do is led to who has work. He would decline it, and be led there again.
    private static bool LeadsToOffer(NavigatorIconUI pin) =>
        pin.GameObject.GetInParent<NavigatorPopup>() is { Quest: null } popup && popup != QuestDistance.Signs;

    /// <summary>One of the keys that stand at the bottom.</summary>
    private static Key? Offer()
    {
        List<Key> keys = [];
        if (Scenes.FindAll<PickUpButtonActivator>().Any(hint => hint.activateObjects.Any(shown => shown.ActiveInHierarchy)))
            keys.Add(Key.G);
        if (ControllerConsolePanel.Instance?.ActivateButton is { GameObject.ActiveInHierarchy: true })
            keys.Add(Key.E);
        if (ControllerConsolePanel.Instance?.CraftWaterButton is { GameObject.ActiveInHierarchy: true })
            keys.Add(Key.O);
        if (BasePlayerCharacterController.Singleton is PlayerCharacterController controller && controller.DetectiveBuilding?.FindUsable() is not null)
            keys.Add(Key.C);
        if (BasePlayerCharacterController.Singleton is BrevantCharacterController worker && worker.FindWorkAtHand() is not null)
            keys.Add(Key.V);
        return keys.Count == 0 ? null : keys[Random.Shared.Next(keys.Count)];
    }

    /// <summary>Something stands in the way, and he walks along it for a while.</summary>
    private void GoAround()
    {
        Turn(Random.Shared.Next(2) == 0 ? -70 : 70);
        Keyboard.Set(Key.W, true);
        step(Random.Shared.Next(20, 60));
        Keyboard.Set(Key.W, false);
    }

    private void Turn(float degrees)
    {
        Mouse.MoveTo(new Vector2(Screen.Width / 2, Screen.Height / 2));
        Mouse.Set(MouseButton.Right, true);
        step(2);
        Mouse.MoveBy(new Vector2(degrees * 100 / 15, 0));
        step(2);
        Mouse.Set(MouseButton.Right, false);
        step(2);
    }

    private static bool IsCovered(NavigatorIconUI pin)
    {
        List<GameObject> found = [];
        Pointers.FindHits(new Vector2(pin.Transform.Position.X, pin.Transform.Position.Y), found);
        return found.Exists(hit => hit.GetInParent<NavigatorIconUI>() != pin);
    }

    private void Press(Key key)
    {
        Keyboard.Set(key, true);
        step(1);
        Keyboard.Set(key, false);
        step(1);
    }

    private void Click(Component widget)
    {
        Click(Centre(widget));
    }

    private void Click(Vector2 pixel)
    {
        Mouse.MoveTo(pixel);
        step(1);
        Mouse.Set(MouseButton.Left, true);
        step(1);
        Mouse.Set(MouseButton.Left, false);
        step(2);
    }

    private static Vector2 Centre(Component widget)
    {
        LayoutQueue.Run();
        return ((RectTransform)widget.Transform).WorldRect.Centre;
    }

    private static int Metres(NavigatorIconUI pin) => int.Parse(pin.distanceText!.Text.Split(' ')[0], CultureInfo.InvariantCulture);
}
