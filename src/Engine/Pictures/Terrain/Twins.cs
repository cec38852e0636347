/*
 * Walks the trees in list order and compares each with the neighbours already settled: those
 * handed in and those earlier in its own list. Where a near one shares its model, the tree is
 * replaced in place, first by Reshape, which picks the model, then by Turn, which varies yaw and
 * scale. Positions never change, so the neighbours gathered for a tree hold through both steps.
 */
using System.Numerics;

namespace Engine.Pictures;

/// <summary>No two trees side by side have the same shape, or at least neither its turn nor its height.</summary>
internal static class Twins
{
    private const float Near = 11; // metres
    private const float OtherTurn = 60; // degrees
    private const float OtherHeight = 0.16f; // of its own
    private const float Step = 49; // degrees
    private const int Steps = 7;

    /// <param name="others">Those of the lines before.</param>
    public static void Part(List<PlantPlace> trees, List<Model> models, Vector2 scale, List<(PlantPlace Tree, Model Model)> others)
    {
        var near = new List<(PlantPlace Tree, Model Model)>();
        for (var i = 0; i < trees.Count; i++)
        {
            near.Clear();
            foreach (var other in others)
            {
                if (IsNear(other.Tree, trees[i]))
                    near.Add(other);
            }
            for (var j = 0; j < i; j++)
            {
                if (IsNear(trees[j], trees[i]))
                    near.Add((trees[j], models[trees[j].Model]));
            }
            if (near.Exists(other => other.Model == models[trees[i].Model]))
                trees[i] = Turn(Reshape(trees[i], models, near), models, scale, near);
        }
    }

    // The shape whose next like it is farthest away.
    private static PlantPlace Reshape(PlantPlace tree, List<Model> models, List<(PlantPlace Tree, Model Model)> near)
    {
        var (best, farthest) = (tree, 0f);
        for (var i = 0; i < models.Count; i++)
        {
            var model = (tree.Model + i) % models.Count;
            // A shape no neighbour has keeps this full 121, which no real neighbour reaches
            // because IsNear is strict. On a tie the first found stays, counting from the tree's
            // own model.
            var distance = Near * Near;
            foreach (var other in near)
            {
                if (other.Model == models[model])
                    distance = Math.Min(distance, Vector3.DistanceSquared(other.Tree.Position, tree.Position));
            }
            if (distance > farthest)
                (best, farthest) = (tree with { Model = model }, distance);
        }
        return best;
    }

    private static PlantPlace Turn(PlantPlace tree, List<Model> models, Vector2 scale, List<(PlantPlace Tree, Model Model)> near)
    {
        var (best, least) = (tree, Unlikeness(tree));
        // An unshared shape already scores 2 and skips the loop. Otherwise the size cycles with i:
        // 1 keeps it, 2 gives 1.16 times, 3 gives 0.84.
        for (var i = 1; i < Steps * 3 && least < 2; i++)
        {
            var size = tree.Scale * (1 + (i % 3 - 1) * OtherHeight);
            // A tree already below the range may keep its scale, but not shrink further.
            var turned = tree with { Yaw = (tree.Yaw + i * Step) % 360, Scale = Math.Clamp(size, Math.Min(scale.X, tree.Scale), scale.Y) };
            if (Unlikeness(turned) is var found && found > least)
                (best, least) = (turned, found);
        }
        return best;

        float Unlikeness(PlantPlace turned)
        {
            var least = 2f;
            foreach (var (other, model) in near)
            {
                if (model != models[turned.Model])
                    continue;
                // Folds the difference across north: 350 and 10 degrees are 20 apart, not 340.
                var turn = Math.Abs(MathF.IEEERemainder(turned.Yaw - other.Yaw, 360));
                var height = Math.Abs(turned.Height / other.Height - 1);
                // The most similar neighbour decides. 30 degrees and 8% of height give 0.5 + 0.5 =
                // 1.
                least = Math.Min(least, Math.Min(turn / OtherTurn, 1) + Math.Min(height / OtherHeight, 1));
            }
            return least;
        }
    }

    private static bool IsNear(PlantPlace one, PlantPlace other) => Vector3.DistanceSquared(one.Position, other.Position) < Near * Near;
}
