namespace Torvane;

internal static class EventLadder
{
    /// <summary>The best, as far as there are rows. Those that are still empty take no room.</summary>
    public static void Show(Dictionary<string, int>? ladder, TextWrapper[] names, TextWrapper[] scores)
    {
        var row = 0;
        foreach (var (name, score) in ladder ?? [])
        {
            if (row >= names.Length || row >= scores.Length)
                return;
            names[row].Transform.Parent?.GameObject.SetActive(true);
            names[row].Transform.Parent?.Find("Own")?.GameObject.SetActive(name == GameInstance.PlayingCharacter?.CharacterName || name == GameInstance.JoinedGuild?.guildName);
            names[row].text = name;
            scores[row++].text = TextFormat.Number(score, "N0");
        }
    }
}
