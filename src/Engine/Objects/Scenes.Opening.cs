using Engine.Space;

namespace Engine;

public static partial class Scenes
{
    /// <summary>Its objects are there.</summary>
    public static event Action<Scene>? Opened;

    /// <summary>With a window the picture goes on moving while the scene's components work ahead.</summary>
    public static Operation<Scene> OpenAsync(string address, SceneMode mode = SceneMode.Additive)
    {
        var done = new ShareDone();
        return Operation<Scene>.Follow(() => OpenBesideTheGame(address, mode, done), () => done.Value, Close);
    }

    /// <summary>With <see cref="SceneMode.Single"/> the scene takes the place of all others.</summary>
    public static Scene? Open(string address, SceneMode mode) => Build(address) is { } made ? Wake(made.Scene, made.Objects, mode) : null;

    /// <summary>Opens an authored scene beside the others and makes it the active one. Null if there is none.</summary>
    public static Scene? Open(string address) => Open(address, SceneMode.Additive);

    private static async Task<Scene?> OpenBesideTheGame(string address, SceneMode mode, ShareDone done)
    {
        if (Build(address) is not var (scene, objects))
            return null;
        if (MainLoop.HasWindow)
            await WorkAhead(objects, done);
        return Wake(scene, objects, mode);
    }

    private static async Task WorkAhead(List<GameObject> objects, ShareDone done)
    {
        var workers = new List<IWorksAhead>();
        objects.ForEach(item => item.GetAllInChildren(workers, includeInactive: true));
        try
        {
            // Those of one kind share what they keep.
            await Task.Run(() => Parallel.ForEach(workers.GroupBy(worker => worker.GetType()), kind =>
            {
                foreach (var worker in kind)
                    worker.WorkAhead(done);
            }));
        }
        catch (Exception error)
        {
            // Whoever isn't ready yet will do it when he wakes.
            Log.Error(error, "a scene couldn't be worked out ahead");
        }
    }

    /// <summary>Its objects are asleep, and nobody finds it yet.</summary>
    private static (Scene Scene, List<GameObject> Objects)? Build(string address)
    {
        var (scene, before) = (new Scene(address), Active);
        Active = scene;
        try
        {
            return Assets.MakeScene(address) is { } made ? (scene, made) : null;
        }
        finally
        {
            Active = before;
        }
    }

    private static Scene Wake(Scene scene, List<GameObject> objects, SceneMode mode)
    {
        open.Add(scene);
        Activate(scene);
        GameObject.Release(objects);
        Navigation.Reset();
        Opened?.Invoke(scene);
        if (mode == SceneMode.Single)
        {
            foreach (var other in open.ToArray())
            {
                if (other != scene)
                    Close(other);
            }
        }
        return scene;
    }

    private sealed class ShareDone : IProgress<float>
    {
        public float Value { get; private set; }

        void IProgress<float>.Report(float value) => Value = Math.Max(Value, value); // of several threads
    }
}
