using Engine.Widgets;

namespace Torvane;

/// <summary>Where one amount has its own text, and perhaps an icon.</summary>
public abstract class AmountPlace<TKey> where TKey : BaseGameData
{
    public TextWrapper? uiText;
    public Image? imageIcon;

    /// <summary>All that belongs to it; it may be hidden while there is nothing.</summary>
    public GameObject? root;

    internal abstract TKey? Key { get; }
}
