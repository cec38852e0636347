/*
 * Starts the game with its popups and gives the derived tests hands and eyes: they enter a map,
 * find widgets by type or text, and use mouse, keyboard or gamepad. Devices, screen and UIManager
 * are static, so the constructor sets them up for each test and Dispose takes the UIManager away.
 * Input is seen only while the game steps, which is why the helpers step after what they change. A
 * test calls Enter or one of its variants first, as the other helpers need a hero or open panels.
 */
using Brevant;
using Engine.Devices;
using Engine.Storage;
using Engine.Widgets;
using Play;

namespace Screens;

/// <summary>The real game with its screens, used as a player does: by what stands on them.</summary>
public abstract class ScreenTest : PlayTest
{
    /// <summary>
    /// The size is only a start: a test may report another one before it calls Enter.
    /// </summary>
    protected ScreenTest(int width = 1280, int height = 720)
    {
        Screen.Report(width, height);
        Mouse.IsPresent = Keyboard.IsPresent = true;
        Assets.Instantiate("Settings/Input");
        Assets.Instantiate("Popups/CanvasGlobalPopup.prefab");
        UIManager.Instance = new();
        UIManager.Instance.Init(null, null);
        TutorialManager.Instance.ClearTutorial(); // of the last test
        TutorialManager.SkipFor("Ada");
        // Somebody who has been here before.
        Preferences.SetString(LocalizeManager.LANGUAGE, nameof(ELanguage.EN));
        Preferences.SetString("story teller", "");
        SecretStore.Current = null; // a developer's own keyring is none of ours
    }

    public override void Dispose()
    {
        base.Dispose();
        UIManager.Instance = null;
    }

    /// <summary>
    /// Waits for the panels as well as for the end of the fade, then gives the screens ten steps to
    /// settle. Tests can click at once after it.
    /// </summary>
    protected void Enter(string className = "Guardian")
    {
        PlayAlone(NewCharacter(className, "Ada"));
        StepUntil(() => Scenes.FindFirst<RequestsDialogPanel>() is not null && UIManager.Instance is { IsFadeIn: true, IsFading: false }, "no panels");
        Step(10);
    }

    /// <summary>He has just handed it in.</summary>
    protected static void TellOfReward(string questId)
    {
        // The hero's list has the finished quest before the panel hears of it, so both agree when
        // the panel shows it.
        var quest = GameInstance.Quests[BaseGameData.MakeDataId(questId)];
        Hero.Quests.Add(new() { dataId = quest.DataId, isComplete = true });
        TutorialManager.Instance.Panel!.AddQueueComplete(quest);
    }

    /// <summary>Through the only portal of the countryside.</summary>
    protected static void GoToHighlands()
    {
        var left = Scenes.FindAll<WarpPortalEntity>().Single();
        left.EnterWarp(Hero);
        // Having arrived means three things together: the old portal is gone, the hero exists, and
        // the new map has a portal of its own.
        StepUntil(() => !left.Exists() && Hero.Exists() && Scenes.FindAll<WarpPortalEntity>().Length > 0, "nobody arrives");
    }

    /// <summary>With a skill that is aimed at a place, on key 8.</summary>
    protected void EnterWithArrowRain()
    {
        Enter("Hunter");
        var rain = Hero.Skills.First(skill => skill.GetSkill()!.Id == "ArrowRain");
        rain.level = 1;
        // The changed skill is written back at its index, so the level counts even if the list
        // hands out copies.
        Hero.Skills[Hero.IndexOfSkill(rain.dataId)] = rain;
        Hero.CallServerAssignHotkey("8", HotkeyType.Skill, "ArrowRain");
        Step(5);
    }

    protected static void ReachStart()
    {
        StepUntil(() => Scenes.FindFirst<StartMenu>() is not null && UIManager.Instance is { IsFadeIn: true, IsFading: false }, "no start menu");
        Step(10);
    }

    /// <summary>Walks up to somebody, greets him, and gives the answers one after the other.</summary>
    protected static void TalkTo(string template, params string[] answers)
    {
        // Single throws if nobody of that template is spawned, or if there are two.
        var npc = Scenes.FindAll<NpcEntity>().Single(npc => npc.Identity.IsSpawned && npc.Graph!.Name == template);
        Hero.Teleport(npc.EntityTransform.Position + npc.EntityTransform.Forward * 1.2f, Quaternion.Identity, false);
        Step(5);
        npc.OnActivate();
        Step(8);
        foreach (var answer in answers)
        {
            // Other panels may have the same words.
            Click(NpcDialogPopup.Instance!.GameObject.GetAllInChildren<Label>().First(label => label.Text == answer));
            Step(8);
        }
    }

    /// <summary>Another player, who stands before the first.</summary>
    protected BasePlayerCharacterEntity Bring(string name)
    {
        var character = NewCharacter("Hunter", name);
        var place = Hero.EntityTransform.Position + Hero.EntityTransform.Forward * 1.5f;
        var player = Manager.Assets.GetObjectInstance(character.EntityId, place, Quaternion.Identity)!.Get<BasePlayerCharacterEntity>()!;
        // The character's data are copied into the new entity before it is spawned, so nobody
        // meets a player without a name.
        character.CloneTo(player);
        Manager.Assets.NetworkSpawn(player.Identity);
        player.ForceMakeCaches();
        player.Teleport(place, Quaternion.Identity, true);
        Step(5);
        return player;
    }

    /// <summary>
    /// Down and up each get a step of their own; without the step between them the game would never
    /// see the key held.
    /// </summary>
    protected static void Press(Key key)
    {
        Keyboard.Set(key, true);
        Step();
        Keyboard.Set(key, false);
        Step();
    }

    protected static void Type(string text)
    {
        foreach (var letter in text)
            Keyboard.Type(letter);
        Step();
    }

    protected static void Click(string text) => Click(Find(text));

    /// <summary>
    /// Takes three steps: one to arrive, one with the button down, one after its release.
    /// </summary>
    protected static void Click(Component widget, MouseButton button = MouseButton.Left)
    {
        MoveTo(widget);
        Mouse.Set(button, true);
        Step();
        Mouse.Set(button, false);
        Step();
    }

    protected static void Drag(Component from, Component to)
    {
        MoveTo(from);
        Mouse.Set(MouseButton.Left, true);
        Step();
        MoveTo(to);
        // Moving a second time measures the goal anew, in case it shifted when the drag began.
        MoveTo(to);
        Mouse.Set(MouseButton.Left, false);
        Step();
    }

    /// <summary>The first one that can be seen and fits.</summary>
    protected static T First<T>(Func<T, bool>? fits = null) where T : Component =>
        Scenes.FindAll<T>().First(found => fits?.Invoke(found) != false);

    private static Label Find(string text) =>
        Scenes.FindAll<Label>().FirstOrDefault(label => label.Text == text) ?? throw new InvalidOperationException($"nothing says '{text}'");

    protected static void MoveTo(Component widget)
    {
        // The layout is brought up to date first, else the centre could be that of an old place.
        LayoutQueue.Run();
        Mouse.MoveTo(((RectTransform)widget.Transform).WorldRect.Centre);
        Step();
    }

    /// <summary>With the right stick of a gamepad.</summary>
    protected static void PointAt(Component widget)
    {
        var pad = Gamepads.All[0];
        LayoutQueue.Run();
        var goal = ((RectTransform)widget.Transform).WorldRect.Centre;
        for (var i = 0; i < 400 && Vector2.Distance(Mouse.Position, goal) > 8; i++)
        {
            // The stick is pushed less the nearer the pointer is: fully from 100 pixels on, 0.7 at
            // 70, and never below 0.4, so that it doesn't creep. The loop ends within 8 pixels or
            // after 400 steps, and 12 are allowed at the end because the pointer may drift on
            // while the stick is let go.
            var way = Vector2.Normalize(goal - Mouse.Position) * Math.Clamp(Vector2.Distance(Mouse.Position, goal) / 100, 0.4f, 1);
            pad.Set(PadAxis.RightX, way.X);
            pad.Set(PadAxis.RightY, way.Y);
            Step();
        }
        pad.Set(PadAxis.RightX, 0);
        pad.Set(PadAxis.RightY, 0);
        Step(2);
        Assert.True(Vector2.Distance(Mouse.Position, goal) <= 12, $"the pointer stays at {Mouse.Position}");
    }
}
