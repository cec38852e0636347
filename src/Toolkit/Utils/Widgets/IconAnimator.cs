/*
 * Only marks itself as playing, and looks up its Animator when created.
 */
namespace Toolkit;

public class IconAnimator : IconObject
{
    protected Animator? animator;

    public override void Play() => IsPlaying = true;

    protected override void OnCreated() => animator = Get<Animator>();
}
