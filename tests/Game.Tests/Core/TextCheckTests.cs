/*
 * Checks TextCheck and the export for translators. TextCheck takes a table of texts or an object
 * and looks at the components it finds there: languages, labels and key settings. It compares each
 * translation with the English text, both for being there and for the numbered places in it, and
 * gives one line for each deviation. The expected lists also fix the order of these lines.
 */
using Engine.Storage;

namespace Core;

public class TextCheckTests : GameTest
{
    [Fact]
    public void RowsWithoutATextOrWithOtherPlacesAreNamed()
    {
        // The first row passes because only the set of places counts, not their order. The last
        // one repeats its key and has a spelling of its own to report.
        var table = new LocalizeDataBase
        {
            listlocalizeText =
            [
                new BrevantLocalizeSheetData { KEY = "GOOD", EN = "{0} of {1}", TH = "{1} {0}", VN = "{0}/{1}", PH = "{0}, {1}" },
                new BrevantLocalizeSheetData { KEY = "BAD", EN = "For {0}", TH = " ", VN = "Cho {1}", PH = "Para" },
                new BrevantLocalizeSheetData { KEY = "GOOD", EN = "Grey armor", TH = "a", VN = "a", PH = "a" },
            ],
        };
        Assert.Equal(
            [
                "'GOOD' has more than one row",
                "'BAD' is empty in TH",
                "'BAD' has other places for numbers and names than the English text in VN",
                "'BAD' has other places for numbers and names than the English text in PH",
                "'GOOD' has the British spelling 'Grey', all others are American",
            ],
            new TextCheck().Check(table));
    }

    [Fact]
    public void TranslationsAreComparedWithTheEnglishTextsOfTheCode()
    {
        var texts = new GameObject("Texts").Add<LanguageManager>();
        texts.newLanguageKey = "VIET";
        // The new language comes with an entry for each English text. Otherwise far more than the
        // one removed key would be missing below.
        texts.AddNewLanguage();
        var vietnamese = texts.languageList.Single().dataList;
        vietnamese.RemoveAll(data => data.key is "UI_LABEL_ERROR" or "UI_FORMAT_ARMOR_AMOUNT");
        // The key comes back twice, so it is no longer missing but doubled, and the second entry
        // has {1} where English has {0}.
        vietnamese.Add(new LanguageData { key = "UI_FORMAT_ARMOR_AMOUNT", value = "Giáp: {0}" });
        vietnamese.Add(new LanguageData { key = "UI_FORMAT_ARMOR_AMOUNT", value = "Giáp: {1}" });
        vietnamese.Add(new LanguageData { key = "UI_LABEL_EROR", value = "Lỗi" });
        Assert.Equal(
            [
                "'UI_FORMAT_ARMOR_AMOUNT' is there more than once in VIET",
                "'UI_FORMAT_ARMOR_AMOUNT' has other places for numbers and names than the English text in VIET",
                "'UI_LABEL_EROR' in VIET has no English text",
                "'UI_LABEL_ERROR' is missing in VIET",
            ],
            new TextCheck().Check(texts.GameObject));
    }

    [Fact]
    public void LabelsAskForTextsThatAreThere()
    {
        var panel = new GameObject("Panel");
        // An empty key asks for nothing and isn't reported.
        foreach (var key in (string[])["TEXT_ALL", "TEXT_AL", ""])
        {
            var label = new GameObject("Label");
            label.Add<LocalizedTextUI>().key = key;
            label.Transform.SetParent(panel.Transform);
        }
        Assert.Equal(["Label: there is no text 'TEXT_AL' in GameLocalize"], new TextCheck().Check(panel));
        var keys = new GameObject("Keys");
        keys.Add<InputSettingManager>().settings = [new() { keyName = "Bag" }, new() { keyName = "Sack" }];
        // The text key is made from the key's name, in capitals after "KEY_". Bag has such a text,
        // Sack has none.
        Assert.Contains("'KEY_SACK'", Assert.Single(new TextCheck().Check(keys)));
    }

    [Fact]
    public void TranslatorsGetTheEnglishTexts()
    {
        var texts = new GameObject("Texts").Add<LanguageManager>();
        // The second entry has no key, so nobody could look it up, and the export leaves it out.
        texts.languageList.Add(new Language { languageKey = "ENG", dataList = [new() { key = "HELLO", value = "Hi" }, new() { value = "lost" }] });
        var tools = texts.Add<LanguageTools>();
        tools.folder = AppFolders.Data;
        tools.ExportLanguage();
        var lines = File.ReadAllLines(Path.Combine(AppFolders.Data, "lang.txt"));
        Assert.Equal("key=HELLO\tmsg=Hi", lines[0]);
        // The texts built into the code are exported too, after those of the language list.
        Assert.Contains($"key=UI_LABEL_ERROR\tmsg={DefaultLocale.Texts["UI_LABEL_ERROR"]}", lines);
        Assert.DoesNotContain(lines, line => line.EndsWith("lost", StringComparison.Ordinal));
    }
}
