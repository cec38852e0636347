using Torvane;

namespace Brevant;

/// <summary>Finds names on maps that would lead onto a roof or into a pond, because nobody has said where one arrives there.</summary>
internal sealed class MapPlaceCheck : IContentCheck
{
    public IEnumerable<string> Check(EngineObject asset) =>
        from place in (asset as BaseMapInfo)?.places ?? []
        where !place.isRegion && place.arrival == default
        select $"{place.key} doesn't say where one arrives (arrival)";
}
