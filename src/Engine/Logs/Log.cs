namespace Engine;
public static class Log
{
    public static void Info(string text) => Console.WriteLine(text);
    public static void Warning(string text) => Console.WriteLine(text);
    public static void Error(string text) => Console.WriteLine(text);
    public static void Error(Exception e, string text) => Console.WriteLine(text + "\n" + e);
}
