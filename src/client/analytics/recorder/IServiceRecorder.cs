namespace JXAnalitics;

/// <summary>
/// Stands in the place of all analytics services and takes what they would be sent. Nothing leaves the machine.
/// </summary>
public interface IServiceRecorder
{
    /// <param name="name">Of the call, or of the event that it brings.</param>
    /// <param name="parameters">In the order that the service gets them. Values are texts, numbers, booleans and <see cref="Secret"/>s.</param>
    void Record(eJXAnaliticSystem service, string name, params (string Key, object? Value)[] parameters);
}
