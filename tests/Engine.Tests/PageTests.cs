/*
 * Walks the documentation from README.md along its links, page by page, and collects links whose
 * file or heading is missing. In the end nothing may be broken, and each .md file directly in docs
 * must have been reached. Web links are left out by the pattern in Links.
 */
using System.Text.RegularExpressions;

namespace Engine.Tests;

public partial class PageTests : EngineTest
{
    /// <summary>A page that nobody leads to isn't read, and one that leads nowhere isn't trusted.</summary>
    [Fact]
    public void Each_page_is_reached_and_each_link_leads_somewhere()
    {
        var start = Path.Combine(FindProject(), "README.md");
        var found = new HashSet<string> { start };
        var open = new Queue<string>(found);
        var broken = new List<string>();
        // Ends even if pages link in circles, as found lets a page into the queue only once.
        while (open.TryDequeue(out var page))
            foreach (var link in Links().Matches(File.ReadAllText(page)).Select(match => match.Groups))
            {
                // A bare "#heading" means the page itself; other links count from the folder of
                // their page.
                var target = link["file"].Length == 0 ? page : Path.GetFullPath(link["file"].Value, Path.GetDirectoryName(page)!);
                if (!File.Exists(target) || link["heading"].Length > 0 && !HeadingsOf(target).Contains(link["heading"].Value))
                    broken.Add($"{Path.GetFileName(page)}: {link[0].Value}");
                else if (target.EndsWith(".md") && found.Add(target))
                    open.Enqueue(target);
            }
        Assert.Empty(broken);
        Assert.Empty(Directory.GetFiles(Path.Combine(FindProject(), "docs"), "*.md").Except(found));
    }

    /// <summary>
    /// Makes anchors as links write them: "## Hook order!" becomes "hook-order". Signs go before
    /// spaces turn into dashes.
    /// </summary>
    private static IEnumerable<string> HeadingsOf(string page) =>
        File.ReadLines(page).Where(line => line.StartsWith('#'))
            .Select(line => Signs().Replace(line.TrimStart('#', ' ').ToLowerInvariant(), "").Replace(' ', '-'));

    [GeneratedRegex(@"\]\((?!https?:)(?<file>[^)#]*)(#(?<heading>[^)]+))?\)")]
    private static partial Regex Links();

    [GeneratedRegex(@"[^\w\- ]")]
    private static partial Regex Signs();
}
