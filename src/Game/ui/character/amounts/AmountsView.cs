/*
 * Writes a dictionary of amounts to a joined text, to fixed places and to a list of entries.
 * UpdateData puts the places back to their zero lines, lets WriteAll fill the joined text and the
 * places from Data, then calls UpdateList for the entries. Subclasses steer this: LineOf words one
 * amount, IsZero and IsSeen decide what is left out, and FindOwned gives the lookup for
 * comparisons. The string builder is shared by UpdateData and WriteAll, so it has to be cleared
 * before each pass.
 */
using System.Text;

namespace Torvane;

/// <summary>
/// Shows amounts by what they are amounts of: in one text, each in a place of its own, and as a list of entries. A document
/// uses any of the three.
/// </summary>
public abstract partial class AmountsView<TKey, TValue, TPlace> : UISelectionEntry<Dictionary<TKey, TValue>?>
    where TKey : BaseGameData
    where TPlace : AmountPlace<TKey>
{
    private readonly StringBuilder all = new();

    /// <summary>
    /// Built once, on first use, which also writes the zero lines; later changes to Places are not
    /// picked up.
    /// </summary>
    public Dictionary<TKey, TPlace> CacheTextAmounts => field ??= FindPlaces();

    public UIList CacheList => field ??= Add<UIList>().With(EntryTemplate?.GameObject, EntryContainer);

    protected abstract TextWrapper? AllText { get; }

    protected abstract TPlace[] Places { get; }

    /// <summary>None leaves what stands around the places as it is.</summary>
    protected abstract bool? HidesZeros { get; }

    protected virtual UIBase? EntryTemplate => null;

    protected virtual Transform? EntryContainer => null;

    /// <summary>For places that name none.</summary>
    protected virtual TKey? DefaultKey => null;

    public void SetDefaultValue(TKey? key, TextWrapper uiText, Engine.Widgets.Image? imageIcon, GameObject? root)
    {
        key ??= DefaultKey;
        if (key is null)
            return;
        // The line is worded with default values, so a requirement reads as 0 owned of 0 needed,
        // which counts as enough.
        uiText.text = LineOf(key, default!, default!);
        imageIcon?.Sprite = key.Icon;
        if (HidesZeros == true)
            root?.SetActive(false);
    }

    public void UpdateList()
    {
        if (EntryTemplate is null || EntryContainer is null)
            return;
        // Hiding comes before the check of Data, so that null Data leaves no old entries on
        // screen.
        CacheList.HideAll();
        if (Data is not null)
            CacheList.Generate(Data, (_, entry, made) => FillEntry(made!, entry.Key, entry.Value));
    }

    /// <param name="owned">What the character has, where amounts are needed.</param>
    protected abstract string LineOf(TKey key, TValue amount, TValue owned);

    protected abstract bool IsZero(TValue amount);

    /// <summary>Whether a place that hides zeros is seen.</summary>
    protected virtual bool IsSeen(TValue amount) => !IsZero(amount);

    protected virtual Func<TKey, TValue>? FindOwned() => null;

    protected virtual void FillEntry(GameObject made, TKey key, TValue amount) { }

    protected override void UpdateData()
    {
        // Data may lack keys that were there last time; without this reset their places would keep
        // the old amounts.
        foreach (var (key, place) in CacheTextAmounts)
            SetDefaultValue(key, place.uiText!, place.imageIcon, place.root);
        all.Clear();
        if (Data is { Count: > 0 })
            WriteAll(Data, FindOwned());
        AllText?.SetGameObjectActive(all.Length > 0);
        if (all.Length > 0)
            AllText?.text = all.ToString();
        UpdateList();
    }

    protected static string Signed(float amount, string format, bool isBonus) =>
        isBonus ? amount.ToBonusString(format) : TextFormat.Number(amount, format);

    protected static string Write(in UILocaleKeySetting format, params ReadOnlySpan<object?> values) => TextFormat.Format(format.ToFormat(), values);

    private void WriteAll(Dictionary<TKey, TValue> amounts, Func<TKey, TValue>? ownedOf)
    {
        foreach (var (key, amount) in amounts)
        {
            // Without a lookup the owned amount is the type's default, 0 for numbers.
            var line = LineOf(key, amount, ownedOf is null ? default! : ownedOf(key));
            if (!IsZero(amount))
            {
                if (all.Length > 0)
                    all.Append('\n');
                all.Append(line);
            }
            // An amount without a place still stands in the joined text; a zero amount is left out
            // there but still reaches its place.
            if (!CacheTextAmounts.TryGetValue(key, out var place))
                continue;
            place.uiText!.text = line;
            if (HidesZeros is { } hides)
                place.root?.SetActive(!hides || IsSeen(amount));
        }
    }

    private Dictionary<TKey, TPlace> FindPlaces()
    {
        var found = new Dictionary<TKey, TPlace>();
        foreach (var place in Places)
        {
            if (place.uiText is null || (place.Key ?? DefaultKey) is not { } key)
                continue;
            SetDefaultValue(key, place.uiText, place.imageIcon, place.root);
            // When two places share a key, the last one in the array gets the amounts.
            found[key] = place;
        }
        return found;
    }
}
