using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// Tells beginners the keys of a fight as soon as a foe is near, one at a time: the next when they have used the last, and each until
/// they use it by themselves. Whoever has struck back by himself and now waits tells everybody which key he waits for.
/// </summary>
public sealed class FightHint : Component
{
    private const int Enough = 6;
    private const int EnoughSkills = 3;
    public const float Near = 15; // metres
    private const double Lull = 4;

    [Authored] private int endLevel;
    [Authored] private GameObject strike = null!;

    [Authored] private LocalizedTextUI deed = null!;

    /// <summary>He may be out of sight. If he hunts a friend, that one is named.</summary>
    [Authored] private Label foe = null!;

    /// <summary>For archers. Everybody else only rolls out of marks, and reads that in them.</summary>
    [Authored] private GameObject shoot = null!;
    [Authored] private GameObject rollAway = null!;

    [Authored] private GameObject skill = null!;
    [Authored] private KeyCap skillKey = null!;
    [Authored] private Label skillName = null!;

    private Practice striking = null!;
    private Practice rolling = null!;
    private Practice casting = null!;
    private bool hasStruck;
    private bool hasRolled;
    private bool hasCast;
    private double lastNear;
    private (BaseCharacterEntity?, BasePlayerCharacterEntity?, string?) named;

    protected override void OnStarted() =>
        (striking, rolling, casting) = (new Practice("StrikesDone", Enough), new Practice("RollsDone", Enough), new Practice("SkillsDone", EnoughSkills));

    // Thumbs have controls that show what they do.
    protected override void OnFrame()
    {
        var player = GameInstance.PlayingCharacterEntity;
        var controller = BasePlayerCharacterController.Singleton as BrevantCharacterController;
        var isNear = player.Exists()
            && player.Level < endLevel
            && !player.IsDead()
            && !player.IsInSafeArea
            && player.PassengingVehicleEntity is null
            && !EnableForMobile.IsMobilePlatform()
            && controller.Exists()
            && controller.IsFoeNear(Near);
        if (isNear)
            lastNear = Time.Now;
        else if (Time.Now - lastNear > Lull)
            hasStruck = hasRolled = hasCast = false;
        Note(striking, ref hasStruck, isNear && player!.AttackComponent.IsAttacking);
        Note(rolling, ref hasRolled, isNear && player!.UsingSkill is DodgeRollSkill);
        Note(casting, ref hasCast, isNear && player!.UsingSkill is { IsAttack: true });
        var isArcher = controller.Exists() && controller.IsRangeWeapon();
        // Only what would come of it: who is near but out of the picture is neither struck nor shot at.
        var hasFoe = isNear && !EmptyQuiver.IsEmpty && (controller!.Marked is not null || controller.IsShoulderViewEnabled);
        var attack = isArcher ? shoot : strike;
        var isAwaited = controller is { IsAwaitingPlayer: true, Marked: not null } && controller.Exists() && !EmptyQuiver.IsEmpty && !EnableForMobile.IsMobilePlatform();
        var next = isAwaited ? attack
            : !isNear ? null
            : !hasStruck && !striking.IsOver ? hasFoe ? attack : null
            : isArcher && !hasRolled && !rolling.IsOver && controller!.IsHunted(Bowshot.Room) ? rollAway
            : !hasCast && !casting.IsOver && hasFoe && (skill.ActiveSelf || FindSkill()) ? skill
            : null;
        if (next?.Get<Prompt>() is { HasTurn: false })
            next = null;
        strike.SetActive(next == strike);
        if (next == strike)
            NameFoe(controller!.Marked);
        shoot.SetActive(next == shoot);
        rollAway.SetActive(next == rollAway);
        skill.SetActive(next == skill);
    }

    private static void Note(Practice practice, ref bool hasDone, bool isDoing)
    {
        practice.Note(isDoing);
        hasDone |= isDoing;
    }

    private void NameFoe(BaseCharacterEntity? marked)
    {
        var friend = marked?.GetTargetEntity() is BasePlayerCharacterEntity hunted && BesetFriend.IsBeset(hunted) ? hunted : null;
        if (named == (marked, friend, LanguageManager.CurrentLanguageKey))
            return;
        named = (marked, friend, LanguageManager.CurrentLanguageKey);
        deed.key = friend is null ? "KEY_STRIKE" : "TEXT_HELP_FRIEND";
        deed.SetLocalizedText();
        foe.Text = (friend ?? marked)?.Title ?? "";
    }

    private bool FindSkill()
    {
        if (ShowAttackSkill(skillKey) is { } found)
            skillName.Text = found.Title;
        else
            hasCast = true; // there is nothing to tell in this fight
        return !hasCast;
    }

    /// <summary>The first that lies on a key and could be used now.</summary>
    public static BaseSkill? ShowAttackSkill(KeyCap cap, Func<BaseSkill, bool>? suits = null)
    {
        foreach (var key in UICharacterHotkey.All)
        {
            if (!key.GetAssignedSkill(out var found, out var level) || !found.IsAttack || level < 1 || !IsReady(found) || suits?.Invoke(found) == false)
                continue;
            cap.Show(key.buttonName, KeyRow.NameOf(key.key));
            return found;
        }
        return null;
    }

    public static bool IsReady(BaseSkill skill) =>
        GameInstance.PlayingCharacterEntity is { } player && skill.IsReadyFor(player, player.CachedData.Skills.GetValueOrDefault(skill));
}
