namespace Torvane;

/// <summary>Puts what is true of the playing character into authored texts.</summary>
public abstract partial class BaseMessageManager : Definition
{
    public abstract string ReplaceKeysToMessages(string format);
}
