using System.Buffers;
using System.Security.Cryptography;

namespace Engine.Web;

/// <summary>Fetches what may be long. It may take its time, but not fall silent.</summary>
internal static class WebFile
{
    private static readonly HttpClient client = new() { Timeout = Timeout.InfiniteTimeSpan };

    /// <summary>How long nothing may come.</summary>
    public static TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(20);

    /// <summary>
    /// Writes at most so many bytes and returns their SHA-256 in small letters. Whatever the server or the line does wrong
    /// is a <see cref="DeliveryException"/>; failures of the stream stay what they are.
    /// </summary>
    public static async Task<string> Fetch(string address, Stream into, long size, Action<long> onBytes)
    {
        using var silence = new CancellationTokenSource(Patience);
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        var piece = ArrayPool<byte>.Shared.Rent(64 * 1024);
        try
        {
            using var answer = await Ask(() => client.GetAsync(address, HttpCompletionOption.ResponseHeadersRead, silence.Token)).ConfigureAwait(false);
            if (!answer.IsSuccessStatusCode)
                throw new DeliveryException($"the content server says '{StatusTexts.For((long)answer.StatusCode)}'");
            await using var body = await Ask(() => answer.Content.ReadAsStreamAsync(silence.Token)).ConfigureAwait(false);
            while (true)
            {
                silence.CancelAfter(Patience);
                var count = await Ask(() => body.ReadAsync(piece, silence.Token).AsTask()).ConfigureAwait(false);
                if (count == 0)
                    return Convert.ToHexStringLower(hash.GetHashAndReset());
                if ((size -= count) < 0)
                    throw new DeliveryException("the content server sends more than it should");
                hash.AppendData(piece, 0, count);
                await into.WriteAsync(piece.AsMemory(0, count)).ConfigureAwait(false);
                onBytes(count);
            }
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(piece);
        }
    }

    private static async Task<T> Ask<T>(Func<Task<T>> question)
    {
        try
        {
            return await question().ConfigureAwait(false);
        }
        catch (OperationCanceledException error)
        {
            throw new DeliveryException("the content server doesn't answer", error);
        }
        catch (Exception error) when (error is HttpRequestException or IOException)
        {
            throw new DeliveryException($"the connection to the content server failed: {error.GetBaseException().Message}", error);
        }
    }
}
