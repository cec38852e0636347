/*
 * Chooses a clip from the sample fields when OnFrame finds no character entity. UpdateSample runs
 * on each such frame but calls Play only when the sample or its direction has changed; swapping
 * the animations themselves is not noticed. OnFrame reads sampleAlwaysLoop to repeat clips that
 * don't loop.
 */
namespace Torvane;

// A model that stands in the gallery, without any character, shows a sample.
public partial class CharacterModel2D
{
    public SampleAnimation sampleAnimation;
    public DirectionType2D sampleDirection = DirectionType2D.Down;
    public bool sampleAlwaysLoop = true;

    /// <summary>
    /// Null until the first call, which therefore plays even when the sample fields hold their
    /// defaults.
    /// </summary>
    private SampleAnimation? dirtySampleAnimation;
    private DirectionType2D? dirtySampleType;

    public enum SampleAnimation
    {
        Idle,
        Move,
        Sprint,
        Walk,
        Dead,
        DefaultAttack,
        DefaultSkillCast,
    }

    private void UpdateSample()
    {
        if (sampleAnimation == dirtySampleAnimation && sampleDirection == dirtySampleType)
            return;
        (dirtySampleAnimation, dirtySampleType) = (sampleAnimation, sampleDirection);
        // A sample without a clip gives null, which Play ignores, so the former picture stays.
        Play(sampleAnimation switch
        {
            SampleAnimation.Idle => idleAnimation2D?.GetClipByDirection(sampleDirection),
            SampleAnimation.Move => moveAnimation2D?.GetClipByDirection(sampleDirection),
            SampleAnimation.Sprint => sprintAnimation2D?.GetClipByDirection(sampleDirection),
            SampleAnimation.Walk => walkAnimation2D?.GetClipByDirection(sampleDirection),
            SampleAnimation.Dead => deadAnimation2D?.GetClipByDirection(sampleDirection),
            SampleAnimation.DefaultAttack => defaultAttackAnimation2D?.GetClipByDirection(sampleDirection),
            _ => defaultSkillCastAnimation2D?.GetClipByDirection(sampleDirection),
        });
    }
}
