/*
 * Reports labels that have no room for the longest name of the kind they show. TellNames looks up
 * the shown text in a table that leads from a name to all names of its kind, measures the longest
 * and prints the label if it doesn't fit. FindNames builds the two tables, each on its first use,
 * and narrow keeps like labels from being told twice.
 */
using Brevant;
using Engine.Widgets;

namespace Screens;

// A page shows some things by chance, players own all of them.
internal sealed partial class Album
{
    private readonly HashSet<string> narrow = [];
    private Dictionary<string, string[]>? namesLike;
    private Dictionary<string, string[]>? madeLike;

    /// <summary>Wherever a thing, a quest, a skill or a beast is named there is room for the longest of such names.</summary>
    private void TellNames(string page)
    {
        namesLike ??= FindNames([GameInstance.Items.Values, GameInstance.Quests.Values, GameInstance.Skills.Values, GameInstance.MonsterCharacters.Values]);
        madeLike ??= FindNames([GameInstance.ItemCraftFormulas.Values.SelectMany(formula => formula.ItemCraft.RequireItems.Select(need => need.item!).Prepend(formula.ItemCraft.CraftingItem!))]);
        // While crafting is shown only things that can be made, and what they need, are compared.
        var shown = CraftPopup.Instance is not null || Scenes.FindFirst<OfferedFormulas>() is not null ? madeLike : namesLike;
        foreach (var label in Scenes.FindAll<Label>().Where(label => label.IsCut && label.Transform.Parent?.GameObject.Name != "Head" && label.Rect is { Width: > 1, Height: > 1 }))
        {
            if (!shown.TryGetValue(label.Text, out var names))
                continue;
            var longest = names.MaxBy(name => label.MeasureText(name).X)!;
            // Measured again within the width of the label, so that a name that wraps is judged by
            // its height.
            var needed = label.MeasureText(longest, label.Rect.Width);
            // At least one line is granted: a label 10 high whose line takes 20 is told only above
            // 24.
            if ((needed.X > label.Rect.Width + 1 || needed.Y > Math.Max(label.Rect.Height, label.MeasureText("X").Y) + 4) && narrow.Add($"{label.GameObject.Name} {label.Rect.Width:0} {label.Size}"))
                Console.WriteLine($"{page}: no room for '{longest}' where '{label.Text}' stands ({label.GameObject.Name} in {label.Transform.Parent?.GameObject.Name}, {label.Rect.Width:0} x {label.Rect.Height:0}, needs {needed.X:0} x {needed.Y:0})");
        }
    }

    private static Dictionary<string, string[]> FindNames(IEnumerable<BaseGameData>[] kinds)
    {
        var found = new Dictionary<string, string[]>();
        foreach (var kind in kinds)
        {
            var names = kind.Select(data => data.Title).Distinct().ToArray();
            // A title found in two kinds keeps the names of the first, so the order of the kinds
            // counts.
            foreach (var name in names)
                found.TryAdd(name, names);
        }
        return found;
    }
}
