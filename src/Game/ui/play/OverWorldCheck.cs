/*
 * Check looks only at objects that have one of three screen components, and walks down their
 * children with FindLoose, giving one message for each part found.
 */
using Engine;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Finds words that a document puts over the world and nobody ever hides: sooner or later they lie over others.</summary>
internal sealed class OverWorldCheck : IContentCheck
{
    public IEnumerable<string> Check(EngineObject asset) =>
        asset is GameObject screen && (screen.Get<CoversScreen>() is not null || screen.Get<GameplayScreen>() is not null || screen.Get<DuelingPopup>() is not null)
            ? screen.Transform.Children.SelectMany(FindLoose).Select(part => $"{screen.Name}: {part.Name} says something over the world and gives way to nobody (see {nameof(IGivesWay)})")
            : [];

    /// <summary>
    /// The order decides: a part that gives way, or is a control, ends the search for all below it.
    /// A graphic that isn't fully transparent and holds a label, even an inactive one, is reported
    /// itself, and its children aren't searched. Anything else is only passed through.
    /// </summary>
    private static IEnumerable<GameObject> FindLoose(Transform part) =>
        part.GameObject.Get<IGivesWay>() is not null || IsControl(part.GameObject) ? []
        : part.GameObject.Get<Graphic>() is { Colour.A: > 0 } && part.GameObject.GetInChildren<Label>(includeInactive: true) is not null ? [part.GameObject]
        : part.Children.SelectMany(FindLoose);

    private static bool IsControl(GameObject part) => part.Get<Selectable>() is not null || part.Get<MobileInputButton>() is not null;
}
