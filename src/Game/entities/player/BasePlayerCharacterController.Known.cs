namespace Torvane;

// What characters, their weapons and their skills ask of whoever steers them.
public abstract partial class BasePlayerCharacterController
{
    private static BasePlayerCharacterController? newest;

    /// <summary>Only as long as there is somebody whom it controls. When a map is left, it outlives him until the end of the frame.</summary>
    public static BasePlayerCharacterController? Singleton => newest.Exists() && newest.PlayingCharacterEntity is not null ? newest : null;

    public static void LeaveWith(BasePlayerCharacterEntity character)
    {
        if (newest.Exists() && newest._controlled == character)
            newest.GameObject.Destroy();
    }

    /// <summary>The template of the last controller, as long as that lives, for characters that name none.</summary>
    public static BasePlayerCharacterController? LastPrefab { get => newest.Exists() ? field : null; set; }

    // Set by the concrete controller.
    public IBuildAimController? BuildAimController { get; protected set; }

    public IAreaSkillAimController? AreaSkillAimController { get; protected set; }

    /// <summary>The player looks over the character's shoulder to aim.</summary>
    public virtual bool IsShoulderViewEnabled => false;
}
