namespace Torvane;

/// <summary>Chat lines that the server carries out instead of passing them on.</summary>
public abstract class BaseGMCommands : Definition
{
    public abstract bool IsGMCommand(string chatMessage, out string command);

    public abstract bool CanUseGMCommand(int userLevel, string command);

    /// <summary>The answer to the sender; none if it is empty.</summary>
    public abstract string HandleGMCommand(string sender, BasePlayerCharacterEntity? characterEntity, string chatMessage);
}
