namespace Torvane;

/// <summary>For translators: writes the English texts of the language manager beside it into a file.</summary>
public partial class LanguageTools : Component
{
    private const string English = "ENG";
    private const string FileName = "lang.txt";

    public string folder = "DataSheets";

    /// <summary>Goes on behind what the file holds.</summary>
    public void ExportLanguage()
    {
        if (Get<LanguageManager>() is not { } texts)
            return;
        texts.newLanguageKey = English;
        texts.AddNewLanguage(); // most of them are in the code
        Directory.CreateDirectory(folder);
        using var file = File.AppendText(Path.Combine(folder, FileName));
        foreach (var text in texts.GetLanguageFromList(English)!.dataList)
        {
            if (!string.IsNullOrEmpty(text.key))
                file.WriteLine($"key={text.key}\tmsg={text.value}");
        }
    }
}
