public interface ISoundCutter
{
    void PlaySound(string soundName, bool isLooped, bool isFadeInMusic);
}
