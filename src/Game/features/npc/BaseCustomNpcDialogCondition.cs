namespace Torvane;

/// <summary>A condition with code of its own. It may take its time.</summary>
public abstract partial class BaseCustomNpcDialogCondition : Definition
{
    public abstract Task<bool> IsPass(IPlayerCharacterData character);
}
