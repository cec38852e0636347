/// <summary>Tests start their own assembly for what takes another process.</summary>
public static class OtherProcess
{
    public static int Main(string[] arguments) =>
        arguments switch
        {
            ["save", var folder] => Records.EndlessSaver.Run(folder),
            ["join", var port, var className, var name] => Play.Guest.Run(int.Parse(port), className, name),
            ["play", var minutes, var folder, var className] => Play.LongGame.Run(int.Parse(minutes), folder, className),
            ["marathon", var minutes, var className] => Play.Marathon.Run(int.Parse(minutes), className),
            _ => Net.Visitor.Main(arguments),
        };
}
