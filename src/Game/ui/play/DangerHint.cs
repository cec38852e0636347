using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// Names the way out to whoever stands where a heavy blow will land, whoever strikes it and however often he has evaded one: a roll, or his own
/// feet while he has no breath for it. Beside it stands what would end that blow, as long as its key is lit.
/// </summary>
public sealed class DangerHint : Component
{
    [Authored] private GameObject hint = null!;
    [Authored] private GameObject onFoot = null!;
    [Authored] private GameObject stop = null!;
    [Authored] private KeyCap stopKey = null!;
    [Authored] private Label stopName = null!;

    private BaseSkill? stopper;

    // Thumbs have a button for it.
    protected override void OnFrame()
    {
        var isInDanger = !EnableForMobile.IsMobilePlatform()
            && GameInstance.PlayingCharacterEntity is { IsRolling: false } player
            && player.Exists()
            && !player.IsDead()
            && BlowMark.IsAnyAt(player.EntityTransform.Position);
        var isRollReady = BasePlayerCharacterController.Singleton is BrevantCharacterController { IsRollReady: true };
        hint.SetActive(isInDanger && isRollReady);
        onFoot.SetActive(isInDanger && !isRollReady);
        if (!isInDanger || stopper is not null && !IsLit(stopper))
            stopper = null;
        else if (stopper is null && FightHint.ShowAttackSkill(stopKey, IsLit) is { } found)
        {
            stopper = found;
            stopName.Text = TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_STOPS_BLOW"), found.Title);
        }
        stop.SetActive(stopper is not null);
    }

    // In a mark nothing else is.
    private static bool IsLit(BaseSkill skill) => BasePlayerCharacterController.Singleton!.IsDue(skill);
}
