/*
 * Common base for authored game records, giving them identity, translated text, category, icon and
 * a sort order. Id falls back to the asset name, and DataId is a hash of Id, worked out on first
 * read and then kept. Title and Description hand the translations and the default text to
 * Language.GetText, while the Default properties return the untranslated text alone. An id
 * therefore has to be settled before DataId is first read, since a later change leaves the number
 * as it was.
 */
using Engine.Pictures;

namespace Torvane;

public abstract partial class BaseGameData : Definition, IGameData, IComparable
{
    public string id = "";
    public string defaultTitle = "";
    public LanguageData[]? languageSpecificTitles;
    public string defaultDescription = "";
    public LanguageData[]? languageSpecificDescriptions;
    public string category = "";
    public int tier;
    public int rarity;
    public int categoryitem;
    public Sprite? icon;
    /// <summary>
    /// Null means not yet computed, so a hash of 0 is cached like any other.
    /// </summary>
    private int? dataId;

    /// <summary>The asset's own name where none was authored.</summary>
    public virtual string Id
    {
        get => string.IsNullOrEmpty(id) ? Name : id;
        set => id = value;
    }

    /// <summary>Never changes once read, because records and peers already hold it.</summary>
    public int DataId => dataId ??= MakeDataId(Id);

    /// <summary>With tags, if it has a colour of its own.</summary>
    public virtual string Title => PlainTitle;

    /// <summary>For where a colour says something else, as green does in a list of what is done.</summary>
    public string PlainTitle => Language.GetText(languageSpecificTitles, defaultTitle);

    public virtual string Description => Language.GetText(languageSpecificDescriptions, defaultDescription);

    public string DefaultTitle => defaultTitle;

    public LanguageData[]? LanguageSpecificTitles => languageSpecificTitles;

    public string DefaultDescription => defaultDescription;

    public LanguageData[]? LanguageSpecificDescriptions => languageSpecificDescriptions;

    public string Category => category;

    public int Tier => tier;

    public int Rarity => rarity;

    public int Categoryitem => categoryitem;

    public Sprite? Icon => icon;

    public static int MakeDataId(string id) => GenericUtils.GenerateHashId(id);

    public void SetTitle(string title, bool skipId)
    {
        // Without skipId the title becomes the id as well, and so feeds the hash if DataId is
        // still unread.
        if (!skipId)
            Id = title;
        defaultTitle = title;
    }

    public void SetDescription(string description) => defaultDescription = description;

    public void SetIcon(Sprite? newIcon) => icon = newIcon;

    public void SetCategory(string newCategory) => category = newCategory;

    public virtual bool Validate() => false;

    public virtual void PrepareRelatesData() => this.InvokeInstanceDevExtMethods("PrepareRelatesData");

    /// <summary>
    /// Compares ids under the current culture, so the order can vary with the machine's language;
    /// null sorts first.
    /// </summary>
    public virtual int CompareTo(object? other) => other switch
    {
        null => 1,
        BaseGameData data => string.Compare(Id, data.Id, StringComparison.CurrentCulture),
        _ => throw new ArgumentException("Object is not a BaseGameData"),
    };

    public override string ToString() => Id;
}
