/*
 * Shows one host that answered on the local network and reports a click through onChosen. JoinPage
 * calls Show again for each further valid answer from the same address, which renews SeenAt and so
 * keeps the row.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

public sealed class HostRow : Component
{
    [Authored] private Button button = null!;
    [Authored] private Label title = null!;
    [Authored] private Label detail = null!;

    [RunTime] public Action? onChosen;

    public string Address { get; private set; } = "";

    public double SeenAt { get; private set; }

    public void Show(DiscoveryData host, string address)
    {
        (Address, SeenAt) = (address, Time.RealNow);
        title.Text = host.characterName;
        detail.Text = $"Level {host.level}, {address}";
    }

    protected override void OnCreated() => button.onClick.Add(() => onChosen?.Invoke());
}
