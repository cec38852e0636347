namespace Torvane;

/// <summary>Something that a character can go to and use.</summary>
public partial interface IBaseActivatableEntity : ITargetableEntity
{
    float GetActivatableDistance();

    bool ShouldClearTargetAfterActivated();
}
