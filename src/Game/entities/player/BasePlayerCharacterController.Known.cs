namespace Torvane;

// What characters, their weapons and their skills ask of whoever steers them.
public abstract partial class BasePlayerCharacterController
{
    public static BasePlayerCharacterController? Singleton { get => field.Exists() ? field : null; protected set; }

    /// <summary>The template of the last controller, for characters that name none.</summary>
    public static BasePlayerCharacterController? LastPrefab { get; set; }

    // Set by the concrete controller.
    public IBuildAimController? BuildAimController { get; protected set; }

    public IAreaSkillAimController? AreaSkillAimController { get; protected set; }

    /// <summary>The player looks over the character's shoulder to aim.</summary>
    public virtual bool IsShoulderViewEnabled => false;
}
