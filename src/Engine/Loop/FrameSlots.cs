namespace Engine;

/// <summary>A component's places in the hook lists, counted from 1; 0 is none.</summary>
internal struct FrameSlots
{
    public int PhysicsStep;
    public int Frame;
    public int LateFrame;
}
