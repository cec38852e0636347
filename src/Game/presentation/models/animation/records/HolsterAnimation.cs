namespace Torvane;

/// <summary>How a weapon is put away and drawn. The rates say when in the animation it changes places.</summary>
public partial struct HolsterAnimation
{
    public ActionState sheathState;
    public float sheathedDurationRate;
    public ActionState unsheathState;
    public float unsheathedDurationRate;
}
