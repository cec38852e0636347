using Engine.Storage;

namespace Torvane;

internal sealed class RankingTab<TAnswer, TRow, TItem>(UILeaderboard board, RankingPlace place, string key) : RankingTab(place.toggle)
    where TAnswer : class
    where TItem : Component, IRankItem<TRow>
{
    private const int LongestWait = 60_000;

    // The last answer of each ranking, for the life of the program
    private static readonly Dictionary<string, TAnswer> answers = [];

    private readonly TItem[][] items = [[], [], []];

    public required TItem Template { get; init; }
    public required Func<DateTime> NextUpdate { get; init; }
    public required Func<CALLBACK<TAnswer?>, CALLBACK<string>, Task<bool>> Read { get; init; }
    public required Func<TAnswer, RankSeason<TRow>?[]> Split { get; init; }

    /// <summary>Freshly read rows show the current season, whichever is chosen.</summary>
    public bool BeginsWithCurrentSeason { get; init; }

    private string UpdateKey => $"NextUpdate{key}";

    private string CacheKey => $"Last{key}Data";

    public override void Open(bool isOn)
    {
        place.panel.SetActive(isOn);
        if (!isOn)
            return;
        if (NeedUpdate(UpdateKey))
        {
            board.ShowLoading(true);
            Request().Forget();
        }
        else if (place.container.ChildCount > 0)
            ActiveSeason(board.Season, true);
        else if (FindAnswer() is { } answer)
        {
            Build(answer);
            ActiveSeason(board.Season, true);
        }
        else
            Request().Forget();
    }

    public override void ActiveSeason(int season, bool active)
    {
        if (active)
        {
            foreach (var row in place.container.Children)
                row.GameObject.SetActive(false);
            if (FindAnswer() is { } answer && Split(answer)[season] is { } entry)
                ShowOwn(entry);
        }
        foreach (var item in items[season])
            item.GameObject.SetActive(active);
    }

    private async Task Request()
    {
        for (var wait = 1000; !await Read(OnCompleted, message => Log.Error(message)); wait = Math.Min(2 * wait, LongestWait))
        {
            await Wait.Milliseconds(wait);
            if (!board.Exists())
                return;
        }
        if (board.Exists())
            board.ShowLoading(false);
    }

    private void OnCompleted(TAnswer? answer)
    {
        if (answer is null)
            return;
        Preferences.SetString(UpdateKey, Json.ToJson(NextUpdate()));
        Preferences.SetString(CacheKey, Json.ToJson(answer));
        answers[CacheKey] = answer;
        if (board.Exists())
            Build(answer);
    }

    private TAnswer? FindAnswer()
    {
        if (!answers.TryGetValue(CacheKey, out var answer) && Json.TryFromJson<TAnswer>(Preferences.GetString(CacheKey), out answer) && answer is not null)
            answers[CacheKey] = answer;
        return answer;
    }

    private void Build(TAnswer answer)
    {
        var seasons = Split(answer);
        var shown = BeginsWithCurrentSeason ? 0 : board.Season;
        for (var season = 0; season < seasons.Length; season++)
        {
            foreach (var item in items[season])
                item.GameObject.Destroy();
            items[season] = [];
            if (seasons[season] is not { Rows: { Length: > 0 } rows } entry)
                continue;
            items[season] = [.. rows.Select((row, index) => Make(row, index + 1, season == shown))];
            if (season == shown)
                ShowOwn(entry);
        }
    }

    private TItem Make(TRow row, int rank, bool isShown)
    {
        var item = Template.Copy(place.container.GameObject, active: isShown);
        item.Init(rank, row);
        return item;
    }

    private void ShowOwn(RankSeason<TRow> season)
    {
        place.own.SetActive(season.Rating >= 1);
        if (season is { Rating: >= 1, Own: { } row })
            place.own.Get<TItem>()?.Init(season.Rating, row);
    }
}
