namespace Toolkit;

public static class MyLog
{
    /// <summary>Appends a line to a file.</summary>
    public static void Save(string filePath, string message)
    {
        using var file = File.AppendText(filePath);
        file.WriteLine(message);
    }
}
