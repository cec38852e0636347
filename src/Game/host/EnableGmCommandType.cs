namespace Torvane;

/// <summary>Who may give a game master's commands on a host.</summary>
public enum EnableGmCommandType
{
    Everyone = 0,
    HostOnly = 1,
}
