/*
 * Gives the shape of a record in a text file, a key with its content. Either may be null, which
 * LocalizationDataContainer handles when it builds its tables. The derived classes add nothing and
 * differ only by type.
 */
namespace Brevant;

/// <summary>A text of a language file.</summary>
public class RawLocalizationData
{
    public string? key;
    public string? content;
}

public class ThaiLocalizationData : RawLocalizationData;

public class EnglishLocalizationData : RawLocalizationData;

public class ThaiLocalizationItemNameData : RawLocalizationData;

public class ThaiLocalizationItemDescriptionData : RawLocalizationData;

public class EnglishLocalizationItemNameData : RawLocalizationData;

public class EnglishLocalizationItemDescriptionData : RawLocalizationData;

public class ThaiLocalizationDialogueData : RawLocalizationData;

public class EnglishLocalizationDialogueData : RawLocalizationData;

public class ThaiLocalizationNpcData : RawLocalizationData;

public class EnglishLocalizationNpcData : RawLocalizationData;
