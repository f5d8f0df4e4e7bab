// What should not hide anything thins out into dots.
float Dots() { return length(fract(mat2(0.7071, -0.7071, 0.7071, 0.7071) * gl_FragCoord.xy / 5.0) - 0.5) * 1.4142; }

// Shares below 1 leave holes.
void Keep(float share) { if (Dots() > share) discard; }

// What touches the lens.
void KeepLensFree() { float ahead = 1.0 / gl_FragCoord.w; if (ahead < 0.9) Keep(smoothstep(0.3, 0.9, ahead)); }
