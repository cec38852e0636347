namespace Toolkit;

public enum GameType
{
    Sidescroll = 0,
    Topdown = 1,
}
