/*
 * Writes the version into its text once at the start and then calls Remove, as nothing changes
 * later.
 */
using Brevant;
using Torvane;

namespace Toolkit;

/// <summary>Shows the program's version.</summary>
public class GameVersion : Component
{
    public TextWrapper? versionText;

    protected override void OnStarted()
    {
        if (versionText is null)
            return;
        versionText.text = AppVersion.Text;
        Remove();
    }
}
