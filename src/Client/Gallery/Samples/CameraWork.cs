using System.Numerics;
using Engine;
using Engine.Pictures;
using Torvane;

namespace Client;

/// <summary>Leads the game's camera through the shots of a film. <see cref="Filming"/> takes it.</summary>
internal sealed class CameraWork : Component
{
    private const int SettlingMilliseconds = 4000; // for animals and people to begin something
    private const int FramesToPrepare = 6; // what is drawn for the first time is still refined

    [Authored] private List<Shot> shots = [];

    /// <summary>Something must be drawn.</summary>
    public bool IsSeen { get; private set; }

    /// <summary>What is drawn belongs to the film.</summary>
    public bool IsRolling { get; private set; }

    public bool IsOver { get; private set; }

    protected override void OnStarted()
    {
        Quality.Choose(2); // whatever the machine thinks of it
        Work().Forget();
    }

    private async Task Work()
    {
        await Wait.Until(() => GameInstance.PlayingCharacterEntity.Exists()
            && Camera.Main?.GameObject.Get<FollowCamera>() is not null && !Camera.IsScreenCovered);
        var character = GameInstance.PlayingCharacterEntity!;
        var land = Scenes.FindAll<TerrainView>()[0].Terrain!;
        var camera = Camera.Main!;
        camera.GameObject.Get<FollowCamera>()!.IsEnabled = false;
        character.IsWeaponsSheathed = true;
        foreach (var shot in shots)
        {
            GameInstance.Singleton.DayNightTimeUpdater.SetTimeOfDay(shot.hour);
            var (start, end) = (new Vector2(shot.walk.X, shot.walk.Y), new Vector2(shot.walk.Z, shot.walk.W));
            var hasWalker = start != end;
            if (!hasWalker)
                start = new Vector2(shot.sight.X, shot.sight.Z); // life is only where the player is
            character.Teleport(Ground(start), Quaternion.Identity, false);
            Place(0);
            await Wait.Milliseconds(SettlingMilliseconds);
            await Tour.HideInterface();
            foreach (var view in character.GameObject.GetAllInChildren<View>())
                view.IsForcedOff = !hasWalker;
            if (hasWalker)
                character.PointClickMovement(Ground(end));
            IsSeen = true;
            await Wait.Frames(FramesToPrepare);
            while (Corners.IsWorking)
                await Wait.Frame;
            IsRolling = true;
            for (var began = Time.Now; Time.Now - began < shot.seconds;)
            {
                Place((float)(Time.Now - began) / shot.seconds);
                character.IsImmune = true; // once would not do
                await Wait.Frame;
            }
            IsSeen = IsRolling = false;

            // Softly from rest to rest would make each shot stop; a steady glide joins them.
            void Place(float share)
            {
                var (eye, sight) = (Above(Vector3.Lerp(shot.from, shot.to, share)), Above(Vector3.Lerp(shot.sight, shot.lastSight, share)));
                var way = sight - eye;
                camera.Transform.SetPose(
                    eye, Quaternion.CreateFromYawPitchRoll(MathF.Atan2(way.X, way.Z), -MathF.Atan2(way.Y, new Vector2(way.X, way.Z).Length()), 0));
                camera.Focus = null;
            }
        }
        IsOver = true;

        Vector3 Above(Vector3 place) => place with { Y = place.Y + land.HeightAt(place.X, place.Z) };

        Vector3 Ground(Vector2 place) => new(place.X, land.HeightAt(place.X, place.Y) + 0.1f, place.Y);
    }
}
