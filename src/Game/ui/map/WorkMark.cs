using Engine.Widgets;

namespace Brevant;

/// <summary>Of somebody who has work. What leads the player on is golden, and a little larger.</summary>
public sealed class WorkMark : Component
{
    private const float Larger = 1.3f;

    [Authored] private Image disc = null!;
    [Authored] private Image sign = null!;

    private Colour ground;
    private Colour pale;

    /// <summary>Where he stands.</summary>
    internal Vector3 Place { get; set; }

    internal bool IsNext
    {
        set
        {
            disc.Colour = value ? Theme.Accent : ground;
            sign.Colour = value ? ground : pale;
            Transform.LocalScale = Vector3.One * (value ? Larger : 1);
        }
    }

    protected override void OnCreated() => (ground, pale) = (disc.Colour, sign.Colour);
}
