/*
 * Turns the rows into a table by key and language, which LocalizeManager reads once it has called
 * Initialized.
 */
namespace Torvane;

/// <summary>The texts of the studio's screens.</summary>
public partial class LocalizeDataBase : Definition
{
    public List<BrevantLocalizeSheetData> listlocalizeText = [];

    [RunTime] public Dictionary<string, Dictionary<ELanguage, string>> localizeData = [];

    public void Initialized()
    {
        var read = new Dictionary<string, Dictionary<ELanguage, string>>();
        foreach (var row in listlocalizeText)
        {
            var texts = new Dictionary<ELanguage, string>
            {
                [ELanguage.EN] = row.EN,
                [ELanguage.TH] = row.TH,
                [ELanguage.VN] = row.VN,
                [ELanguage.PH] = row.PH,
            };
            // The first row of a key stays; later ones are logged and dropped.
            if (!read.TryAdd(row.KEY, texts))
                Log.Error($"is dupicate key {row.KEY}");
        }
        // Assigned when complete, so calling again replaces the table instead of adding to it.
        localizeData = read;
    }
}
