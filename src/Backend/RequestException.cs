namespace Zelva.Backend;

/// <summary>Rejects a request with an error code. Its transaction is rolled back.</summary>
sealed class RequestException(string key, string code) : Exception($"{key}: {code}")
{
    public RequestException(string code) : this("ERROR", code) { }

    public Answer Answer => Answer.Error(key, code);
}
