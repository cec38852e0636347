namespace Toolkit;

public class VirtualKeyboardData
{
    public Dictionary<string, string[]> data = [];
}
