using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// Puts a skill somewhere: its mark follows the pointer until a click, or until the key that began it is let go. The
/// same key or Escape gives up.
/// </summary>
public sealed class SkillAim : UICharacterHotkey
{
    /// <summary>A key that is held longer isn't just pressed.</summary>
    private const float HeldSeconds = 0.25f;

    private BaseSkill? skill;
    private int level;
    private Key? key;
    private double begun;

    public bool IsAiming => skill is not null;

    public void Begin(BaseSkill newSkill, int newLevel, Key? newKey)
    {
        var isRepeated = skill == newSkill;
        Cancel();
        if (isRepeated)
            return;
        (skill, level, key, begun) = (newSkill, newLevel, newKey, Time.UnscaledNow);
        UICharacterHotkeys.UsingHotkey = this;
    }

    public void Cancel()
    {
        skill?.FinishAimControls(true);
        skill = null;
    }

    protected override void OnFrame()
    {
        if (skill is null)
        {
            // A frame later than the click, which belonged to the skill.
            if (UICharacterHotkeys.UsingHotkey == this)
                UICharacterHotkeys.UsingHotkey = null;
            return;
        }
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists() || player.IsDead())
        {
            Cancel();
            return;
        }
        var aim = skill.UpdateAimControls(Vector2.Zero, level);
        var isClicked = Mouse.WentUp(MouseButton.Left) && !Pointers.IsOverWidget;
        var isLetGo = key is { } held && Keyboard.WentUp(held) && Time.UnscaledNow - begun > HeldSeconds;
        if (!isClicked && !isLetGo)
            return;
        var used = skill;
        skill = null;
        used.FinishAimControls(false);
        if (BasePlayerCharacterController.Singleton is { } controller && controller.Exists())
            controller.UseHotkey(HotkeyType.Skill, used.Id, aim);
    }

    protected override void OnDisabled()
    {
        Cancel();
        if (UICharacterHotkeys.UsingHotkey == this)
            UICharacterHotkeys.UsingHotkey = null;
    }
}
