/// <summary>Tests start their own assembly for what takes another process.</summary>
public static class OtherProcess
{
    public static int Main(string[] arguments) =>
        arguments is ["save", var folder] ? Records.EndlessSaver.Run(folder) : Net.Visitor.Main(arguments);
}
