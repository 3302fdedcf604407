namespace Zelva.Backend;

/// <summary>Why a request is not carried out. What it has changed so far is taken back.</summary>
sealed class RequestException(string key, string code) : Exception($"{key}: {code}")
{
    public RequestException(string code) : this("ERROR", code) { }

    public Answer Answer => Answer.Error(key, code);
}
