using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// Compiles code before it is needed, beside the game. Else the first blow, the first arrow and the first death would each
/// hold up the picture.
/// </summary>
public static class CodeWarmUp
{
    private const BindingFlags All = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    private const int Most = 4; // threads; the game needs cores, too

    /// <summary>Nothing of the code runs, not even the initialisers of its classes.</summary>
    public static void Begin(params Assembly[] assemblies) => Start(() =>
    {
        var types = new ConcurrentQueue<Type>(assemblies.SelectMany(assembly => assembly.GetTypes()));
        for (var i = 1; i < Math.Min(Environment.ProcessorCount / 2, Most); i++)
            Start(() => Compile(types));
        Compile(types);
    });

    private static void Start(ThreadStart work) =>
        new Thread(work) { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = "Warm-up" }.Start();

    private static void Compile(ConcurrentQueue<Type> types)
    {
        while (types.TryDequeue(out var type))
        {
            if (type.ContainsGenericParameters || type.IsAssignableTo(typeof(Delegate)))
                continue;
            foreach (var method in type.GetMethods(All).Concat<MethodBase>(type.GetConstructors(All)))
            {
                if (!method.IsAbstract && !method.ContainsGenericParameters && (method.Attributes & MethodAttributes.PinvokeImpl) == 0)
                    RuntimeHelpers.PrepareMethod(method.MethodHandle);
            }
        }
    }
}
