namespace Torvane;

/// <summary>What moves in everybody who walks on two legs, as their skeletons name it. Parents come first.</summary>
public enum HumanBone
{
    Hips,
    Spine,
    Chest,
    Neck,
    Head,
    ArmR,
    ArmL,
    ForearmR,
    ForearmL,
    HandR,
    HandL,
    ThighR,
    ThighL,
    ShinR,
    ShinL,
    FootR,
    FootL,
}
