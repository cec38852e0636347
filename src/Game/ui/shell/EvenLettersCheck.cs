using Engine.Widgets;

namespace Brevant;

/// <summary>
/// What stands in lines below each other has letters of one size: a long name wraps, or is cut and told in full while it is
/// pointed at. Only what stands alone in the middle, as on a button, may shrink.
/// </summary>
internal sealed class EvenLettersCheck : IContentCheck
{
    public IEnumerable<string> Check(EngineObject asset) =>
        from label in (asset as GameObject)?.GetAllInChildren<Label>(true) ?? []
        where label.Smallest > 0 && label.Alignment.X != 0.5f
        select $"{label.Transform.Parent?.GameObject.Name}/{label.Name} would shrink: let it wrap, or cut it";
}
