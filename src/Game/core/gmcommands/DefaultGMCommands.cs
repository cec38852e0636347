namespace Torvane;

/// <summary>Knows no command, so that every line stays chat.</summary>
public class DefaultGMCommands : BaseGMCommands
{
    public override bool IsGMCommand(string chatMessage, out string command)
    {
        command = "";
        return false;
    }

    public override bool CanUseGMCommand(int userLevel, string command) => userLevel > 0;

    public override string HandleGMCommand(string sender, BasePlayerCharacterEntity? characterEntity, string chatMessage) => "";

    /// <summary>Whether the command takes so many arguments.</summary>
    public virtual bool IsDataLengthValid(string command, int dataLength) => false;
}
