using System.Diagnostics.CodeAnalysis;
using Engine.Storage;

namespace Torvane;

/// <summary>The texts of the studio's screens in the player's language. The choice also decides how game data is called.</summary>
public partial class LocalizeManager
{
    public const string LANGUAGE = "LANGUAGE";

    internal const string Table = "GameLocalize";

    private static LocalizeManager? instance;

    private LocalizeDataBase? localizeDataBase;
    private ELanguage currentLanguage = ELanguage.EN;

    /// <summary>After each choice, also if it is the same.</summary>
    public event Action? OnLanguageChange;

    public static LocalizeManager Instance => instance ??= new LocalizeManager();

    public ELanguage CurrentLanguage => currentLanguage;

    public async Task Initialized()
    {
        var found = await ResourceController.GetAssetAddressable<LocalizeDataBase>(Table, permanent: true)
            ?? throw new InvalidOperationException($"there is no table of texts '{Table}'");
        found.Initialized();
        localizeDataBase = found;
        if (IsHaveSetLanguage())
            currentLanguage = Enum.TryParse<ELanguage>(Preferences.GetString(LANGUAGE), out var chosen) && Enum.IsDefined(chosen) ? chosen : ELanguage.EN;
    }

    /// <summary>The key itself where there is no text.</summary>
    public string GetText(string key)
    {
        if (localizeDataBase is null)
            Log.Error("cant find localizeDataBase");
        else if (localizeDataBase.localizeData.TryGetValue(key, out var texts))
            return texts[currentLanguage];
        else
            Log.Warning($"Cant find Localize key {key}");
        return key;
    }

    /// <summary>For texts that may well be missing; nothing is logged.</summary>
    public bool TryGetText(string key, [NotNullWhen(true)] out string? text)
    {
        text = localizeDataBase?.localizeData.TryGetValue(key, out var texts) == true ? texts[currentLanguage] : null;
        return text is not null;
    }

    public bool isHaveKey(string key)
    {
        if (localizeDataBase is null)
            Log.Error("cant find localizeDataBase");
        else if (localizeDataBase.localizeData.ContainsKey(key))
            return true;
        else
            Log.Warning($"Is not have key {key}");
        return false;
    }

    public void SetLanguage(ELanguage language)
    {
        currentLanguage = language;
        Preferences.SetString(LANGUAGE, language.ToString());
        OnLanguageChange?.Invoke();
    }

    /// <summary>The player has chosen one.</summary>
    public bool IsHaveSetLanguage() => Preferences.Has(LANGUAGE);
}
