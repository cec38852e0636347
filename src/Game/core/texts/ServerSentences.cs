using System.Globalization;
using System.Reflection;
using System.Text;
using System.Text.RegularExpressions;

namespace Torvane;

/// <summary>
/// What servers say in whole sentences. They don't know who reads them, so they speak English, and each device knows the
/// sentence by its format and shows it in its player's language. ":thing" is the English name of something that has others.
/// </summary>
public static partial class ServerSentences
{
    public const string Muted = "You have been muted.";
    public const string Kills = "{0} kills {1}.";
    public const string IsTaken = "{0} has taken: {1:thing}.";
    public const string BossIsSlain = "{0} was MVP by killing {1:thing}.";
    public const string IsCrafted = "[{0}] successfully crafted {1:thing}. Congratulation!";
    public const string IsReforged = "[{0}] successfully reforged {1:thing}. Congratulation!";
    public const string RoyaleWillBegin = "Battle Royale will begin at {0}:00. Prepare to join NPC Dominion.";
    public const string RoyaleGivesTwice = "It is an extra round with double rewards!";
    public const string RoyaleHasStarted = "Battle Royale has started. You have only {0} minutes to join at NPC Dominion.";
    public const string RoyaleIsWon = "Player [{0}] got {1} kills win this battle royale. Congratulation!";
    public const string WarHasBegun = "Guild Raid Wars has begun. Join the war at the NPC Dominion.";
    public const string CastleIsTaken = "The castle is now owned by Guild [{0}].";
    public const string WarIsWon = "Guild [{0}] got {1} points win this guild raid wars. Congratulation!";
    public const string WarHasBest = "Player [{0}] got {1} points win the MVP. Congratulation!";
    public const string RaidWillStart = "Raid Dungeon will start at {0}:00. Prepare to join NPC Dominion.";
    public const string RaidHasStarted =
        "The Abyssal has marched to the Dimensional Bridge Citadel. We need to banish them immediately. Please join us at The NPC Dominion.";
    public const string RaidBossIsVulnerable = "Minions are defeated! {0:thing} is now vulnerable!";
    public const string RaidIsWon = "Guild [{0}] conquers The Dimensional Bridge Citadel. Congratulation!";
    public const string RaidHasBest = "Player [{0}] is The One. Congratulation!";

    // The constants above, so that a new one can't be left out.
    public static readonly string[] All =
        [.. typeof(ServerSentences).GetFields(BindingFlags.Public | BindingFlags.Static).Where(field => field.IsLiteral).Select(field => (string)field.GetRawConstantValue()!)];

    // Long ones first: "{0} kills {1}." is found in what is said of a winner, too.
    private static readonly (string English, Regex Form)[] forms = [.. All.OrderByDescending(sentence => sentence.Length).Select(sentence => (sentence, FormOf(sentence)))];

    public static bool IsKnown(string text) => Translate(text, english => english) is not null;

    /// <summary>Whether it only tells the others what one of them has done.</summary>
    public static bool IsForOthers(string text) => Says(text, BossIsSlain) || Says(text, IsCrafted) || Says(text, IsReforged);

    /// <summary>Whether it is among what was said, whatever numbers and names it has.</summary>
    public static bool Says(string text, string sentence)
    {
        var isSaid = false;
        Translate(text, english =>
        {
            isSaid |= english == sentence;
            return english;
        });
        return isSaid;
    }

    /// <summary>Whatever isn't known stays as it was said.</summary>
    public static string Translate(string text) => Translate(text, LanguageManager.Translate) ?? text;

    /// <summary>Several may follow each other, in colours, too. Null if one of them isn't known.</summary>
    private static string? Translate(string text, Func<string, string> find)
    {
        var result = new StringBuilder();
        for (var i = 0; i < text.Length;)
        {
            if (Between().Match(text, i) is { Success: true } between)
            {
                result.Append(between.ValueSpan);
                i += between.Length;
                continue;
            }
            var (english, match) = forms.Select(form => (form.English, form.Form.Match(text, i))).FirstOrDefault(found => found.Item2.Success);
            if (match is null)
                return null;
            object?[] values = [.. match.Groups.Values.Skip(1).Select(Read)];
            result.Append(TextFormat.Format(find(english), values));
            i += match.Length;
        }
        return result.ToString();
    }

    private static string Read(Group group) =>
        group.Name.StartsWith("thing", StringComparison.Ordinal) ? NameOf(group.Value)
        : group.Name.StartsWith("points", StringComparison.Ordinal) && long.TryParse(group.Value, CultureInfo.InvariantCulture, out var points) ? TextFormat.Number(points, "N0")
        : group.Value;

    private static string NameOf(string english) =>
        GameInstance.Items.Values.FirstOrDefault(item => item.DefaultTitle == english)?.Title
        ?? GameInstance.Characters.Values.FirstOrDefault(monster => monster.DefaultTitle == english)?.Title
        ?? english;

    // Places stand in their order, so their groups do, too. A guild that has broken up has no name.
    private static Regex FormOf(string sentence)
    {
        var form = new StringBuilder(@"\G");
        var start = 0;
        foreach (Match place in Place().Matches(sentence))
        {
            var end = place.Index + place.Length;
            var kind = place.Groups[2].Success ? "thing" : sentence[end..].StartsWith(" points", StringComparison.Ordinal) ? "points" : "name";
            form.Append(Regex.Escape(sentence[start..place.Index])).Append($"(?<{kind}{place.Groups[1]}>.*?)");
            start = end;
        }
        return new Regex(form.Append(Regex.Escape(sentence[start..])).Append(@"(?=\s|<|\z)").ToString(), RegexOptions.CultureInvariant);
    }

    [GeneratedRegex(@"\{(\d)(:thing)?\}")]
    private static partial Regex Place();

    [GeneratedRegex(@"\G(\s|<[^>]*>)+")]
    private static partial Regex Between();
}
