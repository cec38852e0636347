using Engine.Devices;
using Engine.Space;

namespace Play;

/// <summary>Whatever the state, a skill that is pressed is used on the foe, or the player hears why not.</summary>
public sealed class AnsweredSkillTests : PlayTest
{
    private const float Near = 8;
    private const float BeyondReach = 18;
    private const float FarOff = 30;
    private const double Frame = 1 / 30.0;
    private const string Used = "used";
    private const string Nobody = "UI_ERROR_NO_SKILL_TARGET";
    private const string Tired = "UI_ERROR_NOT_ENOUGH_STAMINA";
    private const string NoArrows = "UI_ERROR_NO_AMMO";
    private const string Cooling = "UI_ERROR_SKILL_IS_COOLING_DOWN";

    private enum State
    {
        Alone, Resting, RestingBeyondReach, Chosen, ChosenBeyondReach, ChosenFarOff, BehindWall, Fighting, OutOfBreath, OutOfArrows, CoolingDown, Running, Rolling,
        MarkIsUp,
    }

    private static readonly string[] skills = ["PowerShot", "Weaken", "ArrowRain"];

    // In the order of the skills. Whatever isn't here is used.
    private static readonly Dictionary<State, string[]> refusals = new()
    {
        [State.Alone] = [Nobody, Nobody, Nobody],
        [State.RestingBeyondReach] = [Used, Nobody, Nobody], // only the bow carries so far
        [State.Rolling] = [Used, Nobody, Used], // he has rolled out of its reach
        [State.OutOfBreath] = [Tired, Used, Tired],
        [State.OutOfArrows] = [NoArrows, Used, NoArrows],
        [State.CoolingDown] = [Cooling, Cooling, Cooling],
    };

    private readonly List<string> answers = [];
    private Vector3 stand;
    private Vector3 ahead;
    private BaseMonsterCharacterEntity? foe;
    private GameObject? wall;

    private static BrevantCharacterController Controller => (BrevantCharacterController)BasePlayerCharacterController.Singleton!;

    [Fact]
    public void EachPressHasItsAnswer()
    {
        Prepare();
        var (expected, found) = (new List<string>(), new List<string>());
        foreach (var state in Enum.GetValues<State>())
        {
            for (var i = 0; i < skills.Length; i++)
            {
                // One that needs a place asks for it first, unless there is a fight within its reach.
                var presses = skills[i] == "ArrowRain" && state is not (State.MarkIsUp or State.Fighting or State.Chosen) ? 2 : 1;
                expected.Add($"{state} {skills[i]} {(refusals.TryGetValue(state, out var refused) ? refused[i] : Used)}");
                found.Add($"{state} {skills[i]} {Try(state, skills[i], presses)}");
            }
        }
        Assert.Equal(expected, found);
    }

    private void Prepare()
    {
        PlayAlone(NewCharacter("Hunter", "Ada"));
        TakeControls();
        EndSafeAreas();
        EndBeasts();
        Hero.Level = 10;
        Hero.Skills = [.. skills.Append("DodgeRoll").Select(id => CharacterSkill.Create(GameInstance.FindSkill(id)!, 1))];
        Hero.Hotkeys.Clear();
        for (var i = 0; i < skills.Length; i++)
            Hero.Hotkeys.Add(new() { hotkeyId = $"{i + 1}", type = HotkeyType.Skill, relateId = skills[i] });
        (stand, ahead) = Lane.Find(FarOff + 2);
        Step(20);
        Hero.onUseSkillRoutine += (skill, _, _, _, _, _, _, _, aim) =>
        {
            if (skill is not DodgeRollSkill)
                answers.Add(skill is BaseAreaSkill && !IsOnHisWay(aim.position) ? $"used at {aim.position}" : Used);
        };
        ClientGenericActions.onClientReceiveGameMessage += message => answers.Add($"{message}");
    }

    private bool IsOnHisWay(Vector3 place)
    {
        var (from, to) = (foe!.EntityTransform.Position, Hero.EntityTransform.Position);
        return Vector3.Distance(from, place) + Vector3.Distance(place, to) < Vector3.Distance(from, to) + 1;
    }

    private string Try(State state, string skill, int presses)
    {
        Rest();
        if (state != State.Alone)
        {
            var distance = state switch { State.ChosenBeyondReach or State.RestingBeyondReach => BeyondReach, State.ChosenFarOff => FarOff, _ => Near };
            foe = Put("CampGuard", stand + ahead * distance, Angles.LookRotation(ahead));
            foe.Get<MonsterActivityComponent>()!.Enabled = false;
        }
        if (state == State.BehindWall)
        {
            wall = new GameObject("Wall") { Layer = GameInstance.Singleton.buildingLayer };
            (wall.Transform.Position, wall.Transform.Rotation) = (stand + ahead * (Near / 2), Angles.LookRotation(ahead));
            wall.Add<BoxCollider>().Size = new(3, 8, 0.3f);
        }
        Step(20, Frame);
        if (state is State.Chosen or State.ChosenBeyondReach or State.ChosenFarOff or State.BehindWall)
            Controller.SetTarget(foe, TargetActionType.Attack, true);
        else if (state == State.Fighting)
            foe!.SetTargetEntity(Hero);
        else if (state == State.OutOfBreath)
            Hero.CurrentStamina = 0;
        else if (state == State.OutOfArrows)
            Hero.DecreaseItems(BaseGameData.MakeDataId("Arrow"), Hero.CountNonEquipItems("Arrow"));
        else if (state == State.CoolingDown)
            Hero.SkillUsages.Add(new() { type = SkillUsageType.Skill, dataId = BaseGameData.MakeDataId(skill), coolDownRemainsDuration = 9 });
        else if (state == State.Rolling)
            Controller.UseHotkey(HotkeyType.Skill, "DodgeRoll", default);
        Keyboard.Set(Key.W, state == State.Running);
        Step(5, Frame);
        if (state == State.MarkIsUp)
            Press("ArrowRain");
        answers.Clear();
        for (var i = 0; i < presses; i++)
            Press(skill);
        for (var i = 0; i < 300 && answers.Count == 0; i++)
            Step(1, Frame);
        Keyboard.Set(Key.W, false);
        return answers.FirstOrDefault("nothing");
    }

    private void Rest()
    {
        UICharacterHotkeys.SetUsingHotkey(null);
        wall?.DestroyNow();
        wall = null;
        if (foe.Exists())
            foe.NetworkDestroy();
        foe = null;
        Controller.ClearQueueUsingSkill();
        Controller.ClearTarget(false);
        Hero.SkillUsages.Clear();
        Hero.Teleport(stand, Angles.LookRotation(ahead), false);
        Controller.FollowCamera!.yRotation = Angles.ToEuler(Angles.LookRotation(ahead)).Y;
        if (Hero.CountNonEquipItems("Arrow") < 100)
            Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Arrow")], 1, 200));
        Step(100, Frame); // the last fight is over
        (Hero.CurrentStamina, Hero.CurrentMp) = (Hero.MaxStamina, Hero.MaxMp);
    }

    private static void Press(string skill)
    {
        var key = Key.Digit1 + Array.IndexOf(skills, skill);
        Keyboard.Set(key, true);
        Step(1, Frame);
        Keyboard.Set(key, false);
        Step(4, Frame);
    }
}
