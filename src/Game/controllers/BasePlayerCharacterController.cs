namespace Torvane;

/// <summary>Lets a player control a character.</summary>
public abstract partial class BasePlayerCharacterController : Component
{
    public static BasePlayerCharacterController? Singleton { get; protected set; }

    /// <summary>The template of the last controller, for characters that name none.</summary>
    public static BasePlayerCharacterController? LastTemplate { get; set; }

    public virtual BasePlayerCharacterEntity? PlayingCharacterEntity { get; set; }

    /// <summary>The player looks over the character's shoulder to aim.</summary>
    public virtual bool IsShoulderViewEnabled => false;

    // Set by the concrete controller.
    public IBuildAimController? BuildAimController { get; protected set; }

    public IAreaSkillAimController? AreaSkillAimController { get; protected set; }
}
