/*
 * Lets small animals appear around the player, with one Company for each kind. OnStarted has
 * Gather collect the places where the kind's haunts grow and copy a fixed number of bodies, each
 * driven by a PassingAnimal. OnFrame lets those that are about live; when a company's time has
 * come, TryFind looks for a spot and TryCome starts a free animal there. No body is copied after
 * the start: one that leaves waits to be used again.
 */
using Engine.Pictures;

namespace Torvane;

/// <summary>
/// Whatever flutters, leaps and runs off around the player, out of what grows and flows there. Everybody sees his own,
/// and the bodies are few and used again.
/// </summary>
public sealed class SmallLife : Component
{
    private const float WidthOfView = 0.55f; // radians to each side
    private const int Tries = 8;

    [Authored] private List<SmallAnimal> animals = [];

    private Company[] companies = [];
    private Terrain? terrain;
    private SampleDayNightTimeApplyer? day;

    protected override void OnStarted()
    {
        // Without a window or a terrain, companies stays empty and OnFrame does nothing.
        terrain = MainLoop.HasWindow ? Scenes.FindFirst<TerrainView>()?.Terrain : null;
        if (terrain is null)
            return;
        day = Scenes.FindFirst<SampleDayNightTimeApplyer>();
        companies = [.. animals.Select(Gather)];
    }

    protected override void OnFrame()
    {
        if (companies.Length == 0 || !GameInstance.PlayingCharacterEntity.Exists() || Camera.Main is not { } camera)
            return;
        var player = GameInstance.PlayingCharacterEntity.Transform.Position;
        var hour = DayHours.Now(day);
        // Company is a struct, so ref is needed for ComesAt to be kept in the array.
        foreach (ref var company in companies.AsSpan())
        {
            var isAwake = company.Kind.IsAwakeAt(hour);
            PassingAnimal? free = null;
            var isAnyAbout = false;
            foreach (var animal in company.Animals)
            {
                // Called even when the kind is asleep, since only Live can shrink the animal and
                // let it leave.
                if (animal.IsAbout)
                    animal.Live(player, isAwake);
                // Asked again because Live may just have ended the visit, which makes the body
                // free at once.
                if (animal.IsAbout)
                    isAnyAbout = true;
                else
                    free = animal;
            }
            if (free is null || !isAwake || Time.Now < company.ComesAt)
                continue;
            var isFlock = company.Kind.habit == AnimalHabit.Rises;
            // A flock comes as a whole, so all of the last one must be gone first.
            if (isFlock && isAnyAbout)
                continue;
            // Set before the search, so that a failed one is not repeated each frame but after
            // half a second at most.
            company.ComesAt = Time.Now + Math.Min(0.5, company.Kind.every);
            if (!TryFind(company, player, camera.Transform, out var spot) || !free.TryCome(spot, player))
                continue;
            // With every at 20 the next comes after 12 to 28 seconds.
            company.ComesAt = Time.Now + company.Kind.every * SharedRandom.Range(0.6f, 1.4f);
            // The first bird is already about and is passed over. One that turns the spot down
            // stays away, and the flock is smaller.
            for (var i = 0; isFlock && i < company.Animals.Length; i++)
            {
                if (!company.Animals[i].IsAbout)
                    company.Animals[i].TryCome(spot, player);
            }
        }
    }

    private Company Gather(SmallAnimal kind)
    {
        var spots = new List<Vector3>();
        for (var i = 0; i < terrain!.plants.Count; i++)
        {
            var plants = terrain.plants[i];
            // Saves growing plants among which no model is a haunt of this kind.
            if (!plants.models.Exists(kind.haunts.Contains))
                continue;
            foreach (var place in plants.Grow(terrain, i))
            {
                if (kind.haunts.Contains(plants.models[place.Model]))
                    spots.Add(place.Position);
            }
        }
        var company = new Company { Kind = kind, Spots = [.. spots], Animals = new PassingAnimal[kind.count] };
        for (var i = 0; i < kind.count; i++)
        {
            var body = kind.body.Copy(GameObject).Transform;
            company.Animals[i] = kind.habit switch
            {
                AnimalHabit.Flits => new FlittingAnimal(kind, terrain, body),
                AnimalHabit.Leaps => new LeapingAnimal(kind, terrain, body),
                AnimalHabit.Rises => new RisingAnimal(kind, terrain, body),
                _ => new RunningAnimal(kind, terrain, body),
            };
            // Hides the new body until its first TryCome.
            company.Animals[i].Leave();
        }
        return company;
    }

    // Before the player's eyes, or nobody would know of it.
    private bool TryFind(in Company company, Vector3 player, Transform camera, out Vector3 found)
    {
        // The small Z keeps Normalize from a zero vector when the camera looks straight down.
        var view = Vector3.Normalize(camera.Forward with { Y = 0 } + new Vector3(0, 0, 1e-4f));
        var (eye, narrowest) = (camera.Position, MathF.Cos(WidthOfView));
        var (kind, seen) = (company.Kind, 0);
        found = default;
        foreach (var spot in company.Spots)
        {
            var distance = Vector3.Distance(spot, player);
            if (distance < kind.distance.X || distance > kind.distance.Y)
                continue;
            var way = (spot - eye) with { Y = 0 };
            // Compares with the cosine, about 0.85, without normalizing: a way of 10 m needs a dot
            // product of at least 8.5 to be in view.
            if (Vector3.Dot(way, view) < way.Length() * narrowest)
                continue;
            // A later spot replaces the choice with a chance that falls as seen grows, so one pass
            // picks among them without a list.
            if (SharedRandom.Range(0, ++seen) == 0)
                found = spot;
        }
        // Only for kinds without haunts; the others fail if none of their spots fits. It ends at
        // the first place that will do.
        for (var i = 0; kind.haunts.Count == 0 && seen == 0 && i < Tries; i++)
        {
            var (turn, reach) = (SharedRandom.Range(-WidthOfView, WidthOfView), SharedRandom.Unit);
            var way = Vector3.Transform(view, Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn));
            found = player + way * (kind.distance.X + (kind.distance.Y - kind.distance.X) * reach);
            found.Y = terrain!.HeightAt(found.X, found.Z);
            var water = terrain.FindWater(found) ?? float.MinValue;
            var isDeep = water > found.Y + 0.4f;
            // With ground at 2 and water at 2.5, a leaper is accepted and then lifted to 2.5,
            // while any other kind is refused. Where there is no water, the level counts as lower
            // than any ground.
            if (kind.habit == AnimalHabit.Leaps ? !isDeep : water > found.Y)
                continue;
            if (isDeep)
                found.Y = water;
            seen++;
        }
        // Only if this is true does found hold a usable place.
        return seen > 0;
    }

    private struct Company
    {
        public SmallAnimal Kind;
        public Vector3[] Spots;
        public PassingAnimal[] Animals;
        /// <summary>
        /// On the clock of Time.Now; 0 at first, so a new company need not wait.
        /// </summary>
        public double ComesAt;
    }
}
