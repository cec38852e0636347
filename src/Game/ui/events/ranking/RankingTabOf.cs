/*
 * Runs one ranking, from the cached or requested answer to the rows on the panel. Open decides
 * whether to ask the service, build rows from the cache or show those that exist; an answer comes
 * back through Complete, which keeps it and then builds. Rows of all seasons share one container,
 * and ActiveSeason switches between them. ShowOwn notes the place of whoever looks, by which
 * KeepOwnInSight decides on the separate row.
 */
using Brevant;
using Engine.Widgets;

namespace Torvane;

internal sealed class RankingTab<TAnswer, TRow, TItem>(UILeaderboard board, Toggle toggle, RankingPlace place, RankingCache<TAnswer> cache) : RankingTab(toggle)
    where TAnswer : class
    where TItem : Component, IRankItem<TRow>
{
    public required TItem Template { get; init; }

    /// <summary>The row of whoever looks.</summary>
    public required TItem Own { get; init; }

    /// <summary>Of each season.</summary>
    public required Dictionary<int, TItem[]> Items { get; init; }

    public required Func<Task> Request { get; init; }
    public required Func<DateTime> NextUpdate { get; init; }
    /// <summary>
    /// The index in the result is the season's number; null means that the answer has nothing for
    /// that season.
    /// </summary>
    public required Func<TAnswer, RankSeason<TRow>?[]> Split { get; init; }

    /// <summary>Freshly read rows show the current season, whichever is chosen.</summary>
    public bool BeginsWithCurrentSeason { get; init; }

    private bool isReading;
    private int ownRank;
    /// <summary>
    /// Null while the own place lies outside the list; then the separate row stands in for it.
    /// </summary>
    private RectTransform? ownRow;

    public override void Open(bool isOn)
    {
        place.panel.SetActive(isOn);
        if (!isOn)
            return;
        if (cache.IsStale)
        {
            board.ShowLoading(true);
            Read().Forget();
        }
        else if (place.container.ChildCount > 0)
            ActiveSeason(board.Season, true);
        else if (cache.Answer is { } answer)
        {
            Build(answer);
            ActiveSeason(board.Season, true);
        }
        else
            Read().Forget();
    }

    // The service may be away: one question is enough until it's back.
    private async Task Read()
    {
        // Opening the tab again during a read must not start a second chain of repeated requests.
        if (isReading)
            return;
        isReading = true;
        try
        {
            await Request();
        }
        finally
        {
            isReading = false;
        }
    }

    public override void ActiveSeason(int season, bool active)
    {
        if (active)
        {
            foreach (var row in place.container.Children)
                row.GameObject.SetActive(false);
            if (cache.Answer is { } answer && Split(answer)[season] is { } entry)
                ShowOwn(entry, season);
            // Without an answer it isn't known whether the season is empty, so nothing is said
            // yet. Build leaves no entry for a season without rows.
            board.ShowNobody(cache.Answer is not null && !Items.ContainsKey(season));
        }
        foreach (var item in Items.GetValueOrDefault(season, []))
            item.GameObject.SetActive(active);
    }

    public override void Forget() => cache.Forget();

    public override void KeepOwnInSight()
    {
        // The row counts as seen if it lies wholly within the parent of the container, give or
        // take 1 unit at either edge.
        var isSeen = ownRow.Exists() && ((RectTransform)place.container.Parent!).WorldRect is var window
            && ownRow.WorldRect is var row && row.Y >= window.Y - 1 && row.Top <= window.Top + 1;
        Own.GameObject.SetActive(ownRank >= 1 && !isSeen);
    }

    public void Complete(TAnswer? answer)
    {
        // Once the panel is gone, somebody else may be playing.
        if (answer is null || !board.Exists())
            return;
        // Kept before building, because ActiveSeason later reads the answer from the cache and it
        // has to match the rows.
        cache.Keep(answer, NextUpdate());
        Build(answer);
    }

    private void Build(TAnswer answer)
    {
        var seasons = Split(answer);
        var shown = BeginsWithCurrentSeason ? 0 : board.Season;
        for (var season = 0; season < seasons.Length; season++)
        {
            foreach (var item in Items.GetValueOrDefault(season, []))
                item.GameObject.Destroy();
            // A season that has lost its rows must lose its entry too, since ShowNobody goes by
            // the missing key.
            Items.Remove(season);
            if (seasons[season] is not { Rows: { Length: > 0 } rows } entry)
                continue;
            Items[season] = [.. rows.Select((row, index) => Make(row, index + 1, entry.Rating == index + 1, season == shown))];
            if (season == shown)
                ShowOwn(entry, season);
        }
        // The message is shared by all tabs, and an answer may arrive after another one was
        // opened.
        if (Toggle.IsOn)
            board.ShowNobody(!Items.ContainsKey(shown));
    }

    private TItem Make(TRow row, int rank, bool isOwn, bool isShown)
    {
        var item = Template.Copy(place.container.GameObject, active: isShown);
        item.Init(rank, row);
        item.Get<RankRow>()?.Show(rank, isOwn);
        return item;
    }

    private void ShowOwn(RankSeason<TRow> entry, int season)
    {
        ownRank = entry.Own is null ? 0 : entry.Rating;
        // With 50 rows, place 3 finds items[2], while place 57 finds none and leaves ownRow null.
        ownRow = Items.TryGetValue(season, out var items) && ownRank >= 1 && ownRank <= items.Length ? (RectTransform)items[ownRank - 1].Transform : null;
        if (ownRank < 1)
            return;
        Own.Init(ownRank, entry.Own!);
        Own.Get<RankRow>()?.Show(ownRank, isOwn: true);
    }
}
