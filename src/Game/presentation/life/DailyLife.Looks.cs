using Engine.Pictures;

namespace Torvane;

public sealed partial class DailyLife
{
    private const float Neighbourhood = 30;

    /// <summary>Those among whom he chooses how he looks.</summary>
    public Folk? folk;

    // By where he lives, so that he is the same whenever one comes back, unless a neighbour looks like that.
    private void Dress(ModelView body)
    {
        if (body.Model is not { } given || folk?.FindKind(given) is not { } kind)
            return;
        var first = (int)(MathF.Abs(home.X * 13 + home.Z * 7) % kind.looks.Count);
        for (var i = 0; i < kind.looks.Count; i++)
        {
            body.Model = kind.looks[(first + i) % kind.looks.Count];
            if (!HasDouble(body.Model))
                return;
        }
    }

    private bool HasDouble(Model look)
    {
        foreach (var other in all)
        {
            if (other != this && other.view?.Model == look
                && Vector3.DistanceSquared(other.Transform.Position, Transform.Position) < Neighbourhood * Neighbourhood)
                return true;
        }
        return false;
    }
}
