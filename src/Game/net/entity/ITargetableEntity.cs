namespace Torvane;

public partial interface ITargetableEntity
{
    Transform EntityTransform { get; }

    GameObject EntityGameObject { get; }

    /// <summary>A single click selects it and goes to it.</summary>
    bool SetAsTargetInOneClick();

    bool NotBeingSelectedOnClick();
}
