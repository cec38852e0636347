namespace Torvane;

/// <summary>Marks whom the key for attacking is for, before it goes down.</summary>
public class AttackIndicator : RingIndicator
{
    protected override void OnLateFrame() => Mark(Controller?.Marked);
}
