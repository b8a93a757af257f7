Pod::Spec.new do |s|
  s.name = 'PhonePlugins'
  s.version = '1.0.0'
  s.summary = 'What the app asks of a phone and the official plug-ins leave out'
  s.license = 'UNLICENSED'
  s.homepage = 'https://capacitorjs.com'
  s.author = 'Qelvano'
  s.source = { :path => '.' }
  s.source_files = 'ios/Sources/**/*.swift'
  s.ios.deployment_target = '14.0'
  s.dependency 'Capacitor'
  s.swift_version = '5.1'
end
